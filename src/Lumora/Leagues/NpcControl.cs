namespace Lumora;

/// <summary>Invented players, who fill the places that a server leaves empty in a league.</summary>
public abstract partial class NpcControl : Catalogue<short, NpcData, NpcControl.Data>
{
    public sealed class Data(NpcData model) : IEntry<NpcData, Data>
    {
        public static Data Of(NpcData row) => new(row);

        public short Code => model.code;

        public string Nickname => LocaleControl.GetString(model.nickname);

        public int ProfileCode => model.profileCode;
    }
}
