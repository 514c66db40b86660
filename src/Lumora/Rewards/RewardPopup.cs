namespace Lumora;

/// <summary>Shows one reward. Each kind has its look in a layout of its own, such as "Rewards/Diamond".</summary>
public sealed class RewardPopup : Popup<RewardPopup.Params>
{
    public enum TYPE
    {
        Diamond,
        RhythmPoint,
        Headphone,
        Unlock,
        VexoCoin,
        ThemeChanger,
        SelectCard,
        MaterialCard,
        JumpUpTicket,
        Profile,
        Mic,
        ArenaCoin,
        Sound,
        Video,
        MyLobby,
        StarPass_Tier,
        TierPoint,
        ArtistPack,
        ArtistPackPackage,
        EventSelectCard,

        /// <summary>Diamonds in place of things that the player had already.</summary>
        Duplicate,

        /// <summary>Several kinds that only count.</summary>
        Several,
    }

    /// <summary>A line below the reward.</summary>
    /// <param name="Icon">One of the icons.</param>
    /// <param name="Text">What it says.</param>
    /// <param name="Bonus">What came on top; 0 for nothing.</param>
    /// <param name="Counts">The number above runs up by it.</param>
    public sealed record Line(string Icon, string Text, int Bonus = 0, bool Counts = false);

    public new sealed class Params : Popup.Params
    {
        public TYPE type;
        public int value;

        /// <summary>Its own picture.</summary>
        public WWWFile.DownloadPath? itemPath;

        /// <summary>Several of them.</summary>
        public List<WWWFile.DownloadPath?> pictures = [];

        /// <summary>What there is to say about it.</summary>
        public string detail = "";

        public List<Line> lines = [];

        /// <summary>What came together.</summary>
        public List<(TYPE Kind, Goods Goods)> several = [];
    }

    /// <summary>Holds the kind that is shown.</summary>
    public Node stage = null!;

    /// <summary>What was only added up needs no room for lines.</summary>
    private string Look => Given is { type: TYPE.RhythmPoint, lines.Count: 0 } ? "RhythmPointAlone" : $"{Given.type}";

    protected override void OnBuild()
    {
        base.OnBuild();
        while (stage.ChildCount > 0)
            stage.Children[0].Object.DestroyNow();
        RewardView reward = Layouts.Create($"Rewards/{Look}", stage)!.Get<RewardView>()!;
        reward.Show(Given);
        LockDuring(reward.Arrive());
    }

    protected override void OnAnswer() => stage.Children.FirstOrDefault()?.Object.Get<RewardView>()?.Leave(Given);
}
