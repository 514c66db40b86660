namespace Lumora;

public static partial class CardBookControl
{
    /// <summary>The place of a card in a book.</summary>
    /// <param name="data">The card that belongs there.</param>
    /// <param name="isMe">It is the player's own book, whose marks last.</param>
    public sealed class CardItem(CardControl.Data data, bool isMe)
    {
        private bool? isNew;

        public CardControl.Data Data => data;

        /// <summary>Null while nobody has had the card.</summary>
        public CardBookCardData? Model { get; set; }

        public bool IsVaild => Model is not null;

        public CardGrade Grade => Model?.grade ?? CardGrade.NON;

        public bool IsRCard => Grade == CardGrade.R;

        public DateTime CreatedTime => Model?.createdAt.MsToDateTime() ?? SystemExtension.DateNone;

        /// <summary>The player has not looked at it yet.</summary>
        public bool IsNew
        {
            get => isNew ??= isMe && UserControl.Prefs.GetInt(NewKey, 0) == 1;
            set
            {
                if (!isMe || value == IsNew)
                    return;
                isNew = value;
                if (value)
                    UserControl.Prefs.SetInt(NewKey, 1);
                else
                    UserControl.Prefs.DeleteKey(NewKey);
            }
        }

        private string NewKey => $"card_book_new_{data.Code}";
    }
}
