using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>The tab of the arena: the player's place and songs, who leads, and who stands near. Whoever is not in it can enter here.</summary>
public sealed class ArenaView : LeagueTab
{
    private const int Place = 43003038, Free = 43003056, Taken = 40103213;

    /// <summary>For those who are not in the arena, and for those who are.</summary>
    public SceneObject outside = null!, inside = null!;
    public Button btnOk = null!;

    public Text arenaName = null!, myRank = null!, mics = null!;
    public Button btnMic = null!;
    public Text micText = null!;
    public SceneObject newMarkMic = null!;

    public LeagueRecordView arenaRecord = null!;
    public Text totalScore = null!;
    public LeagueFirstView topItem = null!;
    public RecyclingList list = null!;

    private bool hasFreeMic;

    public override DateTime? EndTime => ArenaControl.EndTime > DateTime.MinValue ? ArenaControl.EndTime : null;

    public override bool IsNew => ArenaControl.HasFreeMic;

    public override LeagueUserInfoAssist.TYPE InfoOfUser => LeagueUserInfoAssist.TYPE.Arena;

    public void OnJoin()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Visit(ArenaJoinAssist.Open(isAsked: true));
    }

    public void OnMic()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Visit(ArenaControl.RecieveFreeMIC());
    }

    public override void Show(bool isFirst)
    {
        // Whoever has entered sees it for the first time.
        isFirst |= outside.ActiveSelf;
        outside.SetActive(!UserControl.IsArenaEntered);
        inside.SetActive(UserControl.IsArenaEntered);
        // Where there is no arena, or nothing is known of it yet, the press tells more.
        btnOk.Interactable = ArenaControl.UseEnterArena || ArenaControl.LastLeagueWeeklyClass is null
            || ArenaInfoControl.FindArenaDataOpen(LeagueWeeklyClass.CLASS_M3) is null;
        ShowMic();

        ArenaRanking? mine = ArenaControl.MyRanking;
        arenaName.Value = ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3);
        myRank.Value = mine is { Place: > 0 and var place } ? string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Place), place) : "-";
        arenaRecord.Show(mine?.RecordList ?? []);
        totalScore.SetNumber(mine?.Score ?? 0, "#,0");
        topItem.Show(ArenaControl.RankingFirst is { Score: > 0 } first ? RankingItem.Params.OfArena(first) : null);
        ArenaRanking[] near = [.. ArenaControl.RankingList];
        list.Show<RankingItem.Params>([.. near.Select(RankingItem.Params.OfArena)]);
        if (!isFirst)
            return;
        topItem.shine.ForcePlay(rewind: true);
        list.JumpTo(Math.Max(Array.IndexOf(near, mine), 0), place: 0.5f);
        RankingItem.MoveIn(list);
    }

    public override IOperation Renew() => Flow.Run<bool>(static _ => Fetch());

    public override IOperation OpenRewards() => ArenaRewardInfoAssist.Open();

    /// <summary>At midnight another mic waits, and in the end none.</summary>
    protected override void Update()
    {
        if (ArenaControl.HasFreeMic != hasFreeMic)
            ShowAgain();
    }

    private static IEnumerator Fetch()
    {
        yield return Flow.Of<int>(ArenaControl.GetArenaData);
        yield return Flow.Of<int>(ArenaControl.GetRank);
    }

    private void ShowMic()
    {
        hasFreeMic = ArenaControl.HasFreeMic;
        mics.SetNumber(UserControl.Mic, "#,0");
        btnMic.Interactable = hasFreeMic;
        newMarkMic.SetActive(hasFreeMic);
        micText.Value = LocaleControl.GetString(ArenaControl.HasTakenMic ? Taken : Free);
    }
}
