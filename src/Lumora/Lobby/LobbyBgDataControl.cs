namespace Lumora;

/// <summary>The backgrounds of the lobby. Only their codes are read yet.</summary>
public abstract class LobbyBgDataControl : Catalogue<short, LobbyBgData, LobbyBgDataControl.Data>
{
    public sealed class Data(LobbyBgData model) : IEntry<LobbyBgData, Data>
    {
        public static Data Of(LobbyBgData row) => new(row);

        public short Code => model.code;

        public string ItemName => "";
    }

    /// <summary>What a player has from the start.</summary>
    public static string DefaultBG { get; set; } = "";
}
