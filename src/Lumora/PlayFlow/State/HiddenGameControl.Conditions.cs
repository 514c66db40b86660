using System.Globalization;

namespace Lumora;

// What the song before a bonus play must have been like. Tables write it as lines such as "ScoreMinMax=500000,999999".
public abstract partial class HiddenGameControl
{
    public enum CONDITION_TYPE
    {
        ComposerContains,
        ComposerEqual,
        ChallengeMission,
        ChallengeCountMinMax,
        CardGradeMinMax,
        JudgementMissMinMax,
        JudgementGoodMinMax,
        JudgementPerfectMinMax,
        JudgementSPerfectMinMax,
        ScoreMinMax,
        MaxComboMinMax,
        Groups,
        Musics,
    }

    /// <param name="Type">What it looks at.</param>
    /// <param name="Test">Whether it holds for the song that was just played.</param>
    public sealed record Condition(CONDITION_TYPE Type, Func<bool> Test);

    private static GameControl.Results Results => GameControl.ResultsInstance!;

    /// <summary>A line that says nothing, or nothing that can be read, is no condition.</summary>
    private static List<Condition> ParseConditions(string script)
    {
        List<Condition> conditions = [];
        foreach ((string keyword, string value) in SimpleScriptParser.Parse(script))
        {
            if (!Enum.GetNames<CONDITION_TYPE>().Contains(keyword))
                continue;
            try
            {
                CONDITION_TYPE type = Enum.Parse<CONDITION_TYPE>(keyword);
                conditions.Add(new(type, Make(type, value)));
            }
            catch (Exception fault) when (fault is FormatException or OverflowException)
            {
                DebugX.LogWarning($"A bonus play has a condition that cannot be read: {keyword}={value}");
            }
        }
        return conditions;
    }

    /// <exception cref="FormatException">The value is not of the condition's kind.</exception>
    private static Func<bool> Make(CONDITION_TYPE type, string value)
    {
        switch (type)
        {
            case CONDITION_TYPE.ComposerContains:
                return () => GameControl.SelectedMusic?.IsContainsComposer(value) ?? false;
            case CONDITION_TYPE.ComposerEqual:
                return () => GameControl.SelectedMusic?.Composer == value;
            case CONDITION_TYPE.ChallengeMission:
                bool isChallenge = bool.Parse(value);
                return () => Results.IsChallengeMode == isChallenge;
            case CONDITION_TYPE.Groups:
                int[] groups = Numbers(value);
                return () => groups.Contains(GameControl.SelectedMusic?.GroupCode ?? 0);
            case CONDITION_TYPE.Musics:
                int[] musics = Numbers(value);
                return () => musics.Contains(GameControl.SelectedMusicCode);
        }
        if (Numbers(value) is not [var min, var max])
            throw new FormatException("A range has two ends");
        return () => Measure(type).Any(it => it >= min && it <= max);
    }

    /// <summary>What lies in the range: of several numbers one will do.</summary>
    private static IEnumerable<int> Measure(CONDITION_TYPE type) => type switch
    {
        CONDITION_TYPE.ChallengeCountMinMax => [GameControl.ChallengeMission.BeforeCount],
        CONDITION_TYPE.CardGradeMinMax => Results.CardScoresWithExistsCard.Select(static it => (int)it.CardItem!.Grade),
        CONDITION_TYPE.JudgementMissMinMax => [Results.MissCount],
        CONDITION_TYPE.JudgementGoodMinMax => [Results.GoodCount],
        CONDITION_TYPE.JudgementPerfectMinMax => [Results.PerfectCount],
        CONDITION_TYPE.JudgementSPerfectMinMax => [Results.SPerfectCount],
        CONDITION_TYPE.ScoreMinMax => [Results.TotalScore],
        _ => [Results.MaxCombo],
    };

    private static int[] Numbers(string value) => [.. value.Split(',').Select(static it => int.Parse(it, CultureInfo.InvariantCulture))];
}
