namespace Lumora;

public static partial class InventoryControl
{
    // The live theme of the group, and its cards on the places of the members.
    public sealed partial class GroupItem
    {
        /// <summary>-1 for none.</summary>
        public short CurrentLiveThemeCode { get; private set; }

        public bool IsExsitLiveThemeSet => CurrentLiveThemeCode >= 0;

        /// <summary>Null while live themes are closed.</summary>
        public LiveThemeControl.ThemeCardItem?[]? LiveThemeItemList { get; private set; }

        /// <summary>The card that is the group's background; -1 for none.</summary>
        public short BackgroundLiveThemeCardCode { get; private set; } = -1;

        public bool IsEquipBackground() => BackgroundLiveThemeCardCode >= 0;

        public LiveThemeControl.ThemeCardItem? GetLiveThemeCard(int artistIndex) => LiveThemeItemList?.ElementAtOrDefault(artistIndex);

        public bool IsExistLiveThemeCard(int artistIndex) => GetLiveThemeCard(artistIndex) is not null;

        /// <summary>The latest of the group's themes; -1 for none.</summary>
        public short GetCurrentLiveTheme() =>
            LiveThemeControl.AllLiveThemeList.Where(it => it.GroupCode == GroupCode).MaxBy(static it => it.OrderIndex)?.Code ?? -1;

        public void SetupCurrentLiveTheme() => CurrentLiveThemeCode = GetCurrentLiveTheme();

        public void SetupLiveThemeItems()
        {
            if (!LiveThemeControl.IsOpened)
                return;
            LiveThemeItemList = new LiveThemeControl.ThemeCardItem?[CardItemList.Length];
            BackgroundLiveThemeCardCode = -1;
            foreach (LiveThemeControl.ThemeCardItem card in LiveThemeControl.LiveThemeCardMap.Values.Where(it => it.GroupCode == GroupCode))
            {
                if (card.IsEquip && ArtistControl.Find(card.ArtistID)?.Index is { } slot && slot >= 0 && slot < LiveThemeItemList.Length)
                    LiveThemeItemList[slot] = card;
                if (card.IsBackground)
                    BackgroundLiveThemeCardCode = card.CardID;
            }
        }
    }
}
