namespace Lumora;

/// <summary>The server's commands about itself, which it answers before anybody has logged in.</summary>
public sealed class Platform : ICommand<Platform>
{
    /// <returns>True when the manifest's version is that of this machine from now on.</returns>
    public delegate bool OnInstallAsset(NetworkHandler handle, AssetContext? manifest);

    private sealed record Region(string region, bool isStreaming);

    /// <summary>Asks for the server's time in milliseconds since 1970.</summary>
    public static NetworkHandler getTimestamp(Action<NetworkHandler, long>? callback, bool isIgnoreAsset)
        => Call(callback, ignoreAsset: isIgnoreAsset, isAnonymous: true);

    /// <summary>Asks for the list of data tables.</summary>
    /// <param name="callback">Decides whether the list is taken.</param>
    /// <param name="version">What this machine has; -1 for what it last took.</param>
    public static NetworkHandler checkAssetBundle(OnInstallAsset? callback, int version = -1) => Call<AssetContext>((handle, manifest) =>
    {
        if (callback?.Invoke(handle, manifest) == true && manifest is not null)
            Client.assetVersion = manifest.version;
    }, [version == -1 ? Client.assetVersion : version], ignoreAsset: true, isAnonymous: true);

    /// <summary>Asks for the address that the server sees; empty when it does not say.</summary>
    public static NetworkHandler getClientIP(Action<NetworkHandler, string>? callback)
        => Call<string>((handle, address) => callback?.Invoke(handle, address ?? ""), ignoreAsset: true, isAnonymous: true);

    /// <summary>Asks where the player is, and whether songs are only kept for the play there.</summary>
    public static NetworkHandler getRegion(Action<NetworkHandler, string, bool>? callback)
        => Call<Region>((handle, it) => callback?.Invoke(handle, it?.region ?? "KR", it?.isStreaming ?? false), ignoreAsset: true, isAnonymous: true);
}
