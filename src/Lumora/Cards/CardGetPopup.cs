namespace Lumora;

/// <summary>Reveals cards that the player has just got. They are not shown yet.</summary>
public sealed class CardGetPopup : Popup<CardGetPopup.Params>
{
    /// <summary>What is opened.</summary>
    public enum TYPE
    {
        /// <summary>A card face down.</summary>
        One,
        Normal,
        Premium,
    }

    public new sealed class Params : Popup.Params
    {
        public TYPE itemType;

        /// <summary>In the order in which they appear.</summary>
        public InventoryControl.CardItem[] cards = [];

        /// <summary>The pack's picture.</summary>
        public WWWFile.DownloadPath? iconPath;

        /// <summary>The cards are equipped already, and nobody asks for it.</summary>
        public bool preEquip;
    }

    public new sealed class Result : Popup.Result
    {
        /// <summary>The player wants to equip them.</summary>
        public bool isEquip;

        public override void Clear()
        {
            base.Clear();
            isEquip = false;
        }
    }

    protected override Popup.Result AllocResultType() => new Result();
}
