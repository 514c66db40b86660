namespace Lumora;

/// <summary>The backgrounds of the lobby on sale. Only their codes are read yet.</summary>
public abstract class LobbyBgStoreDataControl : Catalogue<short, LobbyBgStoreData, LobbyBgStoreDataControl.Data>
{
    public sealed class Data(LobbyBgStoreData model) : IEntry<LobbyBgStoreData, Data>
    {
        public static Data Of(LobbyBgStoreData row) => new(row);

        public short Code => model.code;

        /// <summary>The background that it sells.</summary>
        public short LobbyBgID => model.lobbyBgID;
    }
}
