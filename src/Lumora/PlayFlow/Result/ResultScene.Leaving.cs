/*
 * Every button here plays its sound and then picks a scene, mostly through SetStateLeave. The
 * first press starts Leave, which asks for the new rank, shows what changed, and looks for a bonus
 * song before it goes on to SetStateNextScene. State tells how far this has come, and a further
 * press uses it to go on at once. A new play passes the ticket check and PlayAgain, and ends in
 * OpenPlay.
 */
using System.Collections;

namespace Lumora;

// The ways out. Each of them passes the league and may end in a bonus play.
public partial class ResultScene
{
    private const float FadeSeconds = 0.25f, BonusFadeSeconds = 2;

    /// <summary>
    /// A guest needs none. Arena plays cost a mic, others a headphone.
    /// </summary>
    private static bool HasTicket => UserControl.IsGuest || (GameControl.IsArenaLeague ? UserControl.Mic : UserControl.Headphone) > 0;

    /// <summary>What has come of it is told in the lobby.</summary>
    private static bool IsArenaOver => GameControl.IsArenaLeague && ArenaControl.IsUserArenaEnd;

    /// <summary>
    /// The order decides: an arena that is over leads to the lobby whatever the tickets. Without a
    /// ticket or a free play the song list opens with an offer, and Leave is passed by. A challenge
    /// that is met or has no tries left asks first, and a refusal leads back to the scene the
    /// player came from.
    /// </summary>
    private void OnRetry()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (IsArenaOver)
            SetStateLeave(SceneControl.SCENE_TYPE.Lobby);
        else if (!HasTicket && !(GameControl.MayBeFree && ADControl.IsEnabled(ADType.GamePlay)))
        {
            GameControl.UriMusicType = GameControl.URI_MUSIC_TYPE.Again;
            SetStateOpenScene(SceneControl.SCENE_TYPE.SelectMusic, static () => StoreAssist.OfferTickets(GameControl.IsLeagueModeArena));
        }
        else if (isChallengeMission && (isChallengeMissionCleared || GameControl.ChallengeMission.TryCount < 1))
            ViewControl.OpenLocalePopup(isChallengeMissionCleared ? 6 : 7,
                isOk => SetStateLeave(isOk ? SceneControl.SCENE_TYPE.IngameLoading : GameControl.ReturnScene));
        else
            SetStateLeave(SceneControl.SCENE_TYPE.IngameLoading);
    }

    /// <summary>The bar above leads there too.</summary>
    public void OnLobby()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        SetStateLeave(SceneControl.SCENE_TYPE.Lobby);
    }

    private void OnSelectMusic()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        SetStateLeave(GameControl.IsLumoraLeague ? SceneControl.SCENE_TYPE.SelectMusicLum
            : IsArenaOver ? SceneControl.SCENE_TYPE.Lobby : GameControl.ReturnScene);
    }

    /// <summary>A player who presses once more doesn't want to wait for the league.</summary>
    private void SetStateLeave(SceneControl.SCENE_TYPE scene)
    {
        // Compares by the order of STATE: Leave and all after it mean that a way out has already
        // begun.
        if (State >= (int)STATE.Leave)
            SetStateNextScene(scene);
        else
            view.StartTask(Leave(scene));
    }

    private IEnumerator Leave(SceneControl.SCENE_TYPE scene)
    {
        SetState(STATE.Leave);
        // Set back before the bonus is looked for, as only that branch may choose another mode
        // further down.
        GameControl.PlayMode = GameControl.PLAYMODE_TYPE.Game;
        if (!UserControl.IsGuest)
        {
            SetState(STATE.LeagueRank);
            // Both are read before the request, so the popups below get the standing from before
            // it.
            Ranking? week = LeagueControl.MyRanking;
            ArenaRanking? arena = ArenaControl.MyRanking;
            Flow<int> ranking = Flow.Of<int>(
                GameControl.IsLumoraLeague ? LumoraLeagueControl.GetRank : GameControl.IsArenaLeague ? ArenaControl.GetRank : LeagueControl.GetRank);
            yield return LoadingIndicator.While(ranking);
            // A failed request ends the way out here, except in the arena. State stays past Leave,
            // so the next press goes straight to the scene. The second test stops this task when
            // such a press came during the wait.
            if ((ranking.Answer != GameControl.Succeeded && !GameControl.IsArenaLeague) || State == (int)STATE.NextScene)
                yield break;
            SetState(STATE.LeagueRankingReversal);
            if (!GameControl.IsLumoraLeague && TutorialControl.IsCompleted)
                yield return GameControl.IsArenaLeague ? RankingReversalPopup.OpenArena(arena) : RankingReversalPopup.OpenWeek(week);
            SetState(STATE.LeagueRankingReward);
            if (whelmCount > 0)
                yield return GiveHeadphonePopup.Open(whelmCount);
        }

        SetState(STATE.CheckHidden);
        ViewControl.IsEscapeResult = true;
        // The server grants a bonus after ordinary songs only.
        if (!isRehearsal && GameControl.IsLeagueModeWeekly && HiddenGameControl.GetHiddenGame() is { } bonus)
        {
            // If the song can't be loaded or the player declines, the bonus is dropped and the
            // chosen scene opens as usual.
            Flow<bool> download = Flow.Of<bool>(done => Download(MusicControl.GetData(bonus.MusicCode)!, done));
            yield return download;
            if (download.Answer)
            {
                (GameControl.SelectedHiddenGame, GameControl.PlayMode) = (bonus, GameControl.PLAYMODE_TYPE.HiddenGame);
                // Goes past SetStateNextScene, which would clear the bonus song just chosen. The
                // scene the player asked for is given up.
                Fade.Out(Color.Black, BonusFadeSeconds, OpenPlay, 0);
                yield break;
            }
        }
        SetStateNextScene(scene);
    }

    /// <summary>Answers whether all is there that a song needs.</summary>
    private static void Download(MusicControl.Data song, Action<bool> done)
    {
        // Each branch has to end in done, or Leave waits for good. Without a network the popup's
        // OK tries again from the start, and anything else answers false.
        if (song.IsInstalledAll)
            done(true);
        else if (NetworkCheckUtil.CheckStatus())
        {
            LoadingIndicator.While(Flow.Of(loaded => AssetControl.DownloadMusic(song, (_, isDone, isFailed) =>
            {
                // The callback also reports progress; only the final call counts.
                if (!isDone)
                    return;
                if (!isFailed)
                    Game.createMusicDownload(null, song.Code);
                loaded();
                done(!isFailed);
            })));
        }
        else
            ViewControl.OpenNetworkNotConnectedPopup((_, result) =>
            {
                if (result.isOk)
                    Download(song, done);
                else
                    done(false);
            });
    }

    private void SetStateNextScene(SceneControl.SCENE_TYPE scene)
    {
        // Two presses, or a press and the running task, can both get here; only the first may
        // change the scene.
        if (SceneControl.IsSceneChanging || State == (int)STATE.NextScene)
            return;
        SetState(STATE.NextScene);
        // Cleared for OpenPlay, which takes a play without a bonus song for a repeated one.
        GameControl.SelectedHiddenGame = null;
        if (scene != SceneControl.SCENE_TYPE.IngameLoading)
        {
            // Sound files are kept only for another play of the song.
            AssetControl.DeleteMusicFile(AssetControl.PATH_FOLDER_SOUND);
            SetStateOpenScene(scene);
            return;
        }
        if (HasTicket)
            PlayAgain();
        else
            Flow.Run<bool>(FreePlay);
    }

    /// <summary>The player may still choose another way.</summary>
    private IEnumerator FreePlay(Flow<bool> flow)
    {
        Flow<bool> play = ADAssist.GetFreePlay();
        yield return play;
        // Without the free play State falls back to Complete, so the buttons work again and the
        // next press runs Leave from its beginning.
        if (play.Answer)
            PlayAgain();
        else if (!SceneControl.IsSceneChanging)
            SetState(STATE.Complete);
    }

    private void PlayAgain()
    {
        PlayVoiceOr(AssetControl.SOUND_START, isChallengeMission ? VoiceControl.VoiceType.Challenge_Retry : VoiceControl.VoiceType.Game_Retry);
        // A ticket is seen leaving the bar before the screen goes dark. Guests, free plays and a
        // missing bar have nothing to show and fade at once.
        if (UserControl.IsGuest || !HasTicket || TopViewControl.Instance is not { } bar)
            Fade.Out(Color.Black, FadeSeconds, OpenPlay, 0);
        else
            bar.PlayConsumeTicket(GameControl.IsArenaLeague ? UserControl.Mic : UserControl.Headphone, 1,
                () => Fade.Out(Color.Black, FadeSeconds, OpenPlay, 0));
    }

    private void OpenPlay()
    {
        VideoControl.Instance?.Close();
        // False only for the bonus, which comes here from Leave with its song still set.
        GameControl.IsRepeated = GameControl.SelectedHiddenGame is null;
        SetStateOpenScene(SceneControl.SCENE_TYPE.IngameLoading);
    }
}
