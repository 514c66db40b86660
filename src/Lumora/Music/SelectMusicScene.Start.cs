/*
 * Takes a chosen song through the checks that lead to play: arena end, tickets, installation,
 * download, and a free play when no ticket is left. OnStart leaves WaitDone at once, which shuts
 * out a second press and the way back, and runs Start as a task. A check that fails ends the task,
 * and its end callback restores WaitDone; a failed download leads to the lobby instead.
 */
using System.Collections;

namespace Lumora;

// From the press on the start to the play. A refusal on the way leaves the player where they were.
public partial class SelectMusicScene
{
    /// <summary>Headphones that a play takes.</summary>
    protected virtual int TicketsOfPlay => 1;

    protected virtual void OnStart()
    {
        if (State != (int)STATE.WaitDone || GameControl.SelectedMusic is not { } music || !view.btnStart.Interactable)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        SetState(STATE.InstallCheck);
        view.StartTask(Start(music), () =>
        {
            // Just these two states mean that Start broke off. GoToIngame has to stay, or the
            // player could choose again during the fade.
            if (State is (int)STATE.InstallCheck or (int)STATE.LoadRankData)
                SetState(STATE.WaitDone);
        });
    }

    private IEnumerator Start(MusicControl.Data music)
    {
        bool isArena = GameControl.IsLeagueModeArena, isFree = UserControl.IsGuest || !TutorialControl.IsCompleted || TicketsOfPlay == 0;
        if (isArena && ArenaControl.IsUserArenaEnd)
        {
            yield return view.StartTask(LeaveArena());
            yield break;
        }
        // Read once, before anything is spent: the same number decides on the gift and is handed
        // to the ticket animation.
        int tickets = isArena ? UserControl.Mic : UserControl.Headphone;
        bool needsGift = !isFree && tickets <= 0;
        if (needsGift && (!GameControl.MayBeFree || !ADControl.IsEnabled(ADType.GamePlay)))
        {
            StoreAssist.OfferTickets(isArena);
            yield break;
        }
        GameControl.PlayMode = GameControl.PLAYMODE_TYPE.Game;
        Flow<bool> install = InstallMusicAssist.Open();
        yield return install;
        if (!install.Answer)
            yield break;

        SetState(STATE.LoadRankData);
        if (!music.IsInstalledAll)
        {
            Flow<bool> download = Flow.Of<bool>(done => AssetControl.DownloadMusic(music, (_, isDone, isFailed) =>
            {
                // Progress reports come here too; the flow may end just with the last one.
                if (isDone)
                    done(!isFailed);
            }));
            yield return LoadingIndicator.While(download);
            if (!download.Answer)
            {
                SetStateOpenScene(SceneControl.SCENE_TYPE.Lobby, static () => ViewControl.OpenDownloadFailedPopup(null));
                yield break;
            }
        }
        // Comes after installation and download, so that nobody earns a free play for a song that
        // then fails to load.
        if (needsGift)
        {
            Flow<bool> play = ADAssist.GetFreePlay();
            yield return play;
            if (!play.Answer)
                yield break;
        }
        SetState(STATE.GoToIngame);
        if (VoiceControl.IsVoiceUse(VoiceControl.VoiceType.SelectMusic_Start))
            VoiceControl.PlayVoice(VoiceControl.VoiceType.SelectMusic_Start);
        else
            SoundFx.Play(AssetControl.SOUND_START);
        preview.StopPreviewWithFadeOut(PreviewFadeSeconds);
        // A gift has tickets at 0, so there is none to show being used.
        if (!isFree && tickets > 0 && TopViewControl.Instance is { } bar)
            yield return Flow.Of(done => bar.PlayConsumeTicket(tickets, TicketsOfPlay, done));
        Fade.Out(Color.Black, FadeSeconds, static () => GameControl.StartPlay(GameControl.PLAYMODE_TYPE.Game, SceneControl.SceneId), 0);
    }
}
