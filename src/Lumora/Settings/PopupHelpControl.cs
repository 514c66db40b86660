namespace Lumora;

/// <summary>The help that opens by itself. Only their codes are read yet.</summary>
public abstract class PopupHelpControl : Catalogue<short, PopupHelpData, PopupHelpControl.Data>
{
    public sealed class Data(PopupHelpData model) : IEntry<PopupHelpData, Data>
    {
        public static Data Of(PopupHelpData row) => new(row);

        public short Code => model.code;
    }
}
