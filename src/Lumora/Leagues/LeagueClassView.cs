namespace Lumora;

/// <summary>The badge of a class: a cup for its tier, and a star for each step within it. <code>badge.Index = (int)LeagueControl.LeagueClass</code></summary>
public sealed class LeagueClassView : Component
{
    private const int Steps = 3;

    /// <summary>By so much the name is lighter than the colour.</summary>
    private const float NameLight = 0.35f;

    /// <summary>One for each tier.</summary>
    public SceneObject[] trophies = [];

    /// <summary>Lit from the left.</summary>
    public Image[] stars = [];

    /// <summary>Turns behind the cup of the masters; not where there is little room.</summary>
    public SceneObject? light;

    /// <summary>Names the class in its colour; not where others do.</summary>
    public Text? className;

    public Color starOn = Color.White, starOff = Color.White;

    /// <summary>A <see cref="LeagueWeeklyClass"/>; -1 for none, which keeps the number and shows nothing.</summary>
    public int Index
    {
        get;
        set
        {
            field = value < 0 ? field : value;
            for (int i = 0; i < trophies.Length; i++)
                trophies[i].SetActive(value >= 0 && i == value / Steps);
            for (int i = 0; i < stars.Length; i++)
            {
                stars[i].Object.SetActive(value >= 0);
                stars[i].Color = i <= value % Steps ? starOn : starOff;
            }
            UseLight = value >= (int)LeagueWeeklyClass.CLASS_M1;
            if (value >= 0)
                ShowName((LeagueWeeklyClass)value);
        }
    } = -1;

    public bool UseLight
    {
        get => light is { ActiveSelf: true };
        set => light?.SetActive(value);
    }

    private void ShowName(LeagueWeeklyClass league)
    {
        if (className is null)
            return;
        className.Value = LeagueWeeklyRewardControl.GetClassName(league);
        className.Color = Color.Lerp(LeagueWeeklyInfoControl.Find(league)?.ClassColor ?? Color.White, Color.White, NameLight);
    }
}
