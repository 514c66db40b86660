/*
 * Runs a demo that restarts itself: a chart written as text is loaded, autoplay is switched on,
 * and the Clear event calls Begin for the next round. Start prepares the sequencer, the switches
 * and the event once, while Begin builds fresh chart data and a fresh deck each time and hands
 * them to the view. View must be set before Start runs.
 */
using System.Text;

namespace Lumora;

/// <summary>Plays a short song without sound again and again, by itself and with a deck of its own.</summary>
public sealed class PlayShow : Component
{
    private const int Phrase = 4000, Phrases = 8, Goal = 30_000;

    /// <summary>One phrase: milliseconds, channel, property.</summary>
    private static readonly (int Ms, int Channel, int Property)[] Notes =
    [
        (0, 8, 0), (250, 4, 0), (500, 10, 0), (500, 2, 11), (700, 0, 0), (900, 12, 21), (1050, 8, 0), (1250, 4, 0), (1250, 10, 0), (1450, 6, 0),
        (1450, 8, 0), (1650, 0, 0), (1700, 2, 12), (1800, 12, 22), (2000, 6, 0), (2250, 8, 0), (2500, 4, 0), (2750, 2, 0), (2750, 10, 0), (3000, 0, 0),
        (3000, 12, 0), (3250, 4, 0), (3400, 6, 0), (3550, 8, 0), (3750, 2, 0), (3750, 10, 0),
    ];

    public IngameView View = null!;

    private bool isSequencerMine;

    protected override void Start()
    {
        // Stays false when the sequencer was open already or could not be opened, so OnDestroy
        // closes only what was opened here.
        isSequencerMine = !seq.seq_is_opened() && seq.seq_open(2, 2, 2) >= 0;
        IngameView.ResetSwitches();
        IngameView.IsLogin = true;
        View.IsAutoPlay = true;
        View.AddEvent((int)IngameView.EVENT.Clear, (_, _) => Begin());
        Begin();
    }

    protected override void OnDestroy()
    {
        if (isSequencerMine)
            seq.seq_close();
    }

    private void Begin()
    {
        var context = new SeqContext();
        context.OpenFromMemory(Encoding.UTF8.GetBytes(Chart()));
        IngameLoadingDatas datas = ChartLoader.Load(context, IngameView.DIFFICULT_MODE.Hard);
        foreach ((string name, CardGrade grade, int level) in (ReadOnlySpan<(string, CardGrade, int)>)[("リツ", CardGrade.S, 4), ("ハル", CardGrade.R, 37),
            ("ミナト", CardGrade.A, 3), ("ソラ", CardGrade.B, 2), ("ユウ", CardGrade.C, 1)])
        {
            // Comes before the card is added, so the count is still that card's own place: 0 for
            // the first, 4 for the last.
            datas.LoadedCardRandomList.Add(datas.LoadedCardList.Count);
            datas.LoadedCardNames.Add(name);
            datas.LoadedCardList.Add(new() { cardType = IngameView.CardType.Card, Grade = (int)grade, Level = level, Score = 5,
                IsRaveBonusEffect = grade >= CardGrade.A });
        }
        datas.LoadedRaveBonus = 2;
        View.SetDifficult(IngameView.DIFFICULT_MODE.Hard);
        View.SetLoadingDatas(datas);
        View.Load();
        View.Renderer.SetTopMission(Goal);
        View.GameInit();
    }

    private static string Chart()
    {
        // At 120 beats a minute and 500 ticks a beat, a tick is one millisecond, so the times in
        // Notes need no conversion. The end is 35000, after the last note at 2000 + 7 * 4000 +
        // 3750 = 33750.
        StringBuilder chart = new($"SEQ 1\ntype 107\ntpb 500\nend {Phrases * Phrase + 3000}\ntempo 0 120 4\nevent 0 31 1 0 0\n");
        for (int phrase = 0; phrase < Phrases; phrase++)
            foreach ((int ms, int channel, int property) in Notes)
                chart.Append($"event {2000 + phrase * Phrase + ms} {channel} 2 {property} 0\n");
        return chart.ToString();
    }
}
