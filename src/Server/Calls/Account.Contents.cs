/*
 * Hands listing and unlocking to a SongContents built anew from the call on each request.
 */
namespace Lumora.Server.Calls;

// The pictures and movies about songs.
public sealed partial class Account
{
    public IEnumerable<MusicContentInfo> getUserMusicContentsStatus() => new SongContents(call).All;

    public MusicContentInfo unlockUserMusicContents(short content, short type) => new SongContents(call).Take(content);
}
