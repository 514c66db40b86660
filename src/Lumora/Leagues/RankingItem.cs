using System.Globalization;

namespace Lumora;

/// <summary>A row of any ranking: who stands where with what, and at its end a reward or the player's card.</summary>
public sealed class RankingItem : Component, ICell<RankingItem.Params>
{
    /// <summary>The looks of a row.</summary>
    public enum TYPE
    {
        None,

        /// <summary>The player's own.</summary>
        My,

        /// <summary>Who stands here rises, or falls.</summary>
        Promote,
        Degrade,
    }

    /// <param name="Ranking">Who it is; without a score there is no place.</param>
    /// <param name="Zone">What becomes of this place; null where nobody rises or falls.</param>
    public sealed record Params(Ranking Ranking, TYPE? Zone = null)
    {
        /// <summary>Comes at the end of the row; without it there is the player's card.</summary>
        public Goods? Reward { get; init; }

        /// <summary>Percentage of all players, which stands in the place of a rank that says little.</summary>
        public double Rate { get; init; }

        /// <summary>Stands in the place of an empty score.</summary>
        public string NoRecord { get; init; } = "";

        public bool IsMine { get; init; } = Ranking.IsMe;

        public TYPE Look => IsMine ? TYPE.My : Zone ?? TYPE.None;

        /// <summary>A place of the weekly league, with what it brings to whoever has played.</summary>
        public static Params OfWeek(Ranking ranking, LeagueWeeklyClass leagueClass, int places) =>
            new(ranking, ZoneOf(ranking.Place - 1, leagueClass, places))
            {
                Reward = ranking.Place > 0 ? LeagueWeeklyRewardControl.FindDetailInfo(leagueClass, ranking.Rank)?.Reward : null,
            };

        /// <summary>A place of the arena, with what it brings to whoever has played.</summary>
        public static Params OfArena(ArenaRanking ranking) =>
            new(ranking) { Reward = ranking.Place > 0 ? ArenaRewardControl.FindDetailInfo(ranking.Rank)?.Reward : null };

        public static TYPE ZoneOf(int rank, LeagueWeeklyClass leagueClass, int places) =>
            LeagueWeeklyInfoControl.Find(leagueClass) is not { } rules || rank < 0 ? TYPE.None
            : rank < rules.Promote ? TYPE.Promote
            : rank >= places - rules.Degrade ? TYPE.Degrade
            : TYPE.None;
    }

    private const int Podium = 3;

    /// <summary>Without a mark before it the rank moves there.</summary>
    private const float WithoutMark = -32;
    private const float WayIn = 24, SecondsOfWayIn = 0.2f, SecondsBetween = 0.02f;

    /// <summary>One for each <see cref="TYPE"/>; the player's own row has the mark of its zone.</summary>
    public SceneObject[] looks = [], marks = [];

    /// <summary>Rank or laurel.</summary>
    public CanvasNode place = null!;

    /// <summary>For the first three places.</summary>
    public SceneObject[] laurels = [];

    /// <summary>Shines round the first one.</summary>
    public SceneObject effect1stObj = null!;

    public Text count = null!, score = null!, noRecord = null!;
    public Emblem emblem = null!;
    public Profile profile = null!;
    public NickName nickname = null!;

    /// <summary>Only in rankings that tell what a place brings.</summary>
    public GoodsView? reward;
    public CardSmallView card = null!;

    /// <summary>All that is seen of the row.</summary>
    public CanvasGroup body = null!;

    /// <summary>Room for the name.</summary>
    public float nameWidth = 200;

    private Ranking? shown;
    private double? comesAt;

    /// <summary>Has more to tell of a player, and nothing of invented ones.</summary>
    private LeaguePopup? Hub => Object.GetInParents<LeaguePopup>();

    /// <summary>The rows in sight come in from the right, one after the other and the player's own last.</summary>
    /// <param name="list">Has rows of this kind.</param>
    /// <param name="isFromLast">The first place comes last of the others.</param>
    public static void MoveIn(RecyclingList list, bool isFromLast = false)
    {
        List<RankingItem> rows = [];
        for (int i = list.FirstIndex; i >= 0 && list.CellAt(i)?.Get<RankingItem>() is { } row; i++)
            rows.Add(row);
        foreach ((int i, RankingItem row) in rows.OrderBy(static it => it.shown!.IsMe).ThenBy(it => isFromLast ? -it.shown!.Rank : 0).Index())
            row.comesAt = Clock.RealTime + (i * SecondsBetween);
        rows.ForEach(static it => it.Update());
    }

    public void Show(Params item)
    {
        Ranking ranking = shown = item.Ranking;
        Object.Get<Button>()?.Interactable = Hub is not null && ranking.ObjectID != -1;
        for (int i = 0; i < looks.Length; i++)
            looks[i].SetActive(i == (int)item.Look);
        for (int i = 0; i < marks.Length; i++)
            marks[i].SetActive(i == (int?)item.Zone);
        place.AnchoredPosition = new(item.Zone is null ? WithoutMark : 0, 0);
        for (int i = 0; i < laurels.Length; i++)
            laurels[i].SetActive(i == ranking.Place - 1);
        effect1stObj.SetActive(ranking.Place == 1 && item.IsMine);
        ShowPlace(ranking.Place, item.Rate);

        emblem.UpdateEmblem(GroupControl.Find(ranking.GetEmblemGroupCode())?.EmblemImagePath);
        profile.UpdateFace(ViewControl.ToProfilePath(ranking.ProfileCode));
        nickname.SetNickName(SpecialUserControl.GetNickNameParam(ranking.Name, ranking.SpecialUserCode), checkFontSize: true, nameWidth);
        bool hasScore = ranking.Score > 0 || item.NoRecord.Length == 0;
        score.Object.SetActive(hasScore);
        score.SetNumber(ranking.Score, "#,0");
        noRecord.Value = hasScore ? "" : item.NoRecord;

        reward?.Show(item.Reward);
        bool hasCard = item.Reward is null && ranking.CardItem is not null;
        card.Object.SetActive(hasCard);
        if (hasCard)
            card.Refresh(ViewControl.GetSmallCardViewData(ranking.CardItem));
    }

    protected override void Update()
    {
        if (comesAt is not { } start)
            return;
        float share = Ease.Out.At(Math.Clamp((float)(Clock.RealTime - start) / SecondsOfWayIn, 0, 1));
        body.Alpha = share;
        body.Object.CanvasNode!.AnchoredPosition = new((1 - share) * WayIn, 0);
        if (share == 1)
            comesAt = null;
    }

    // Called by the layout.
    private void OnPress() => Hub?.OnRanking(shown!);

    private void ShowPlace(int place, double rate)
    {
        if (place < 1)
            count.Value = "-";
        else if (place > Podium && rate > 0 && place - 1 > LumoraLeagueControl.RankingSeparate)
            count.Markup = string.Create(CultureInfo.InvariantCulture, $"{rate:F1}<size=18>%</size>");
        else
            count.SetNumber(place, "#,0");
    }
}
