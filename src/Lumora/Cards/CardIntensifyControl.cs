namespace Lumora;

/// <summary>Costs and chances of upgrades. Only their codes are read yet.</summary>
public abstract class CardIntensifyControl : Catalogue<short, CardIntensifyData, CardIntensifyControl.Data>
{
    public sealed class Data(CardIntensifyData model) : IEntry<CardIntensifyData, Data>
    {
        public static Data Of(CardIntensifyData row) => new(row);

        public short Code => model.code;
    }
}
