namespace Lumora;

/// <summary>
/// The one way from what the server has given to the player and on the screen: cards enter the card book, everything
/// becomes the player's, and a popup shows each kind of it.
/// <code>
/// List&lt;RecentProvide&gt;? given = null;
/// yield return LoadingIndicator.While(Mission.getMissionReward((_, list) => given = list, mission));
/// yield return RewardRoad.Show(given);
/// </code>
/// Start it from what a player has pressed or opened, never from a timer. After it the scene may be another one.
/// </summary>
public static class RewardRoad
{
    /// <summary>The words for a reward of any kind.</summary>
    public const int Present = 30121001;

    /// <param name="given">Null and nothing are over at once.</param>
    /// <param name="callback">Told whether the player went on to use what came. After the use of an artist's pack it is told twice.</param>
    /// <param name="texts">Where the words of the popups begin, see <see cref="ProvideControl.Param(int)"/>.</param>
    /// <param name="tag">Shows only what bears it; empty shows all.</param>
    public static Flow<bool> Show(List<RecentProvide>? given, Action<bool>? callback = null, int texts = Present, string tag = "")
        => Show(ProvideControl.CreateList(given), new(texts), callback, tag);

    /// <summary>The same in words of one's own.</summary>
    public static Flow<bool> Show(List<ProvideControl.Data>? given, ProvideControl.Param param, Action<bool>? callback = null, string tag = "")
    {
        given ??= [];
        Flow<bool> road = new();
        Flow<int> registration = new(_ =>
        {
            ProvideControl.Clear();
            ProvideControl.AddRewards(given, tag);
            ProvideControl.Open(param, isUsing =>
            {
                callback?.Invoke(isUsing);
                road.End(isUsing);
            }, tag);
        });
        CardBookControl.RegistWithProvideList(given, registration.End, tag, ignoreGradeup: false);
        LoadingIndicator.While(registration);
        return road;
    }
}
