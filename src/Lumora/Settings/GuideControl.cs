namespace Lumora;

/// <summary>The pages of the guide. Only their codes are read yet.</summary>
public abstract class GuideControl : Catalogue<short, HelpData, GuideControl.Data>
{
    public sealed class Data(HelpData model) : IEntry<HelpData, Data>
    {
        public static Data Of(HelpData row) => new(row);

        public short Code => model.code;
    }
}
