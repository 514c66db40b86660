using System.Runtime.CompilerServices;

namespace Lumora;

/// <summary>
/// The commands of one area of the server, which bears the name of the class. A command is one line, in its feature's
/// folder:
/// <code>
/// public sealed class CardInventory : ICommand&lt;CardInventory&gt;
/// {
///     public static NetworkHandler getCardList(Action&lt;NetworkHandler, Card[]?&gt;? callback) => Call(callback);
///
///     public static NetworkHandler lockCard(Action&lt;NetworkHandler&gt;? callback, long card, bool isLock) => Call(callback, [card, isLock], "lock");
/// }
/// </code>
/// A flow waits for it: <code>yield return LoadingIndicator.While(CardInventory.getCardList((_, list) => cards = list));</code>
/// </summary>
public abstract class ICommand<TArea> where TArea : ICommand<TArea>
{
    /// <summary>Calls the server in the player's name.</summary>
    /// <param name="callback">Gets the call when it succeeded, or when it failed in a way that its caller deals with.</param>
    /// <param name="paramz">What the command takes, in the types that the server expects.</param>
    /// <param name="name">The command's name there, when it is another; "Area.command" for one of another area.</param>
    /// <param name="ignoreAsset">The server answers also when the data tables of this machine are old.</param>
    /// <param name="isAnonymous">Nobody has logged in yet: the player's number and token stay out of it.</param>
    /// <param name="isFront">It goes before all calls that wait.</param>
    protected static NetworkHandler Call(Action<NetworkHandler>? callback, object?[]? paramz = null, [CallerMemberName] string name = "",
        bool ignoreAsset = false, bool isAnonymous = false, bool isFront = false)
    {
        string[] path = name.Split('.');
        string area = path.Length > 1 ? path[0] : typeof(TArea).Name;
        object?[] player = isAnonymous ? [] : [Client.userObjectID, Client.accessToken];
        object?[] all = [.. player, .. paramz ?? []];
        return isFront ? Client.requestFront(callback, ignoreAsset, area, path[^1], all) : Client.request(callback, ignoreAsset, area, path[^1], all);
    }

    /// <summary>The same for a command that gives a record, a list or a number: the callback gets it, or the type's default after a failure.</summary>
    protected static NetworkHandler Call<T>(Action<NetworkHandler, T?>? callback, object?[]? paramz = null, [CallerMemberName] string name = "",
        bool ignoreAsset = false, bool isAnonymous = false, bool isFront = false)
        => Call(handle => callback?.Invoke(handle, handle.isSucceed ? handle.Result<T>() : default), paramz, name, ignoreAsset, isAnonymous, isFront);
}
