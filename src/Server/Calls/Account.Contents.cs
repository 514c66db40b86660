namespace Lumora.Server.Calls;

// The pictures and movies about songs.
public sealed partial class Account
{
    public IEnumerable<MusicContentInfo> getUserMusicContentsStatus() => new ContentMissions(call).Contents();

    public MusicContentInfo unlockUserMusicContents(short content, short type) => new ContentMissions(call).Take(content);
}
