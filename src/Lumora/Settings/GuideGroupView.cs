namespace Lumora;

/// <summary>A group in the guide's menu. Its entries fold away while another one is open.</summary>
public sealed class GuideGroupView : Component
{
    public Image sign = null!;
    public Text title = null!;

    /// <summary>As many as the longest group had until now.</summary>
    public Toggle[] entries = [];

    private GuideControl.Data[] group = [];

    public GuideControl.Data Chosen => group[Array.FindIndex(entries, static it => it.IsOn)];

    /// <param name="shown">Its entries.</param>
    /// <param name="chosen">The entry that is read now, of this or another group.</param>
    public void Show(GuideControl.Data[] shown, GuideControl.Data chosen)
    {
        group = shown;
        sign.Sprite = VectorArt.Get("icons/" + SignOf(shown[0].Group));
        title.Value = shown[0].GroupName;
        while (entries.Length < shown.Length)
            entries = [.. entries, entries[0].Object.Clone(entries[0].Node.Parent).Get<Toggle>()!];
        for (int i = 0; i < entries.Length; i++)
        {
            entries[i].Object.SetActive(i < shown.Length);
            if (i < shown.Length)
                foreach (Text name in entries[i].Object.GetAllInChildren<Text>(includeInactive: true))
                    name.Value = shown[i].TabTitle;
        }
        int place = Array.IndexOf(shown, chosen);
        Choose(Math.Max(place, 0));
        UIAccordionElement section = Object.Get<UIAccordionElement>()!;
        section.SetQuietly(place >= 0);
        section.SetAccordion();
    }

    public void Choose(int place)
    {
        for (int i = 0; i < entries.Length; i++)
            entries[i].SetQuietly(i == place);
    }

    private static string SignOf(GuideGroup group) => group switch
    {
        GuideGroup.Live => "note",
        GuideGroup.Cards => "cards-filled",
        GuideGroup.Collection => "book",
        GuideGroup.EveryDay => "gift",
        GuideGroup.Player => "user",
        _ => "settings-filled",
    };
}
