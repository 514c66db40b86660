namespace Lumora;

public static partial class InventoryControl
{
    // What the deck is worth in a play.
    public sealed partial class GroupItem
    {
        /// <summary>The grade of the deck, a <see cref="CardGrade"/>; -1 while a place is empty.</summary>
        public short GradeCode { get; private set; } = -1;

        /// <summary>The set of which it has the most cards; -1 for an empty deck.</summary>
        public int ThemeCode { get; private set; } = -1;

        /// <summary>How much of the deck belongs to that set, 0 to <see cref="MaxThemeLevel"/>.</summary>
        public int ThemeLevel { get; private set; }

        /// <summary>What that level adds to a card.</summary>
        public int ThemeAility { get; private set; }

        /// <summary>The bonus of grade and set.</summary>
        public int GradeBonusValue { get; private set; }

        /// <summary>What large groups get on top, for many cards of one set.</summary>
        public int ThemeMemberCountBonusValue { get; private set; }

        /// <summary>Counts anew.</summary>
        /// <param name="code">The set of the card that came or went; it wins against others with as many cards.</param>
        public void BonusCheck(int code)
        {
            CardItem[] cards = [.. CardItemList.OfType<CardItem>()];
            int ofChanged = cards.Count(card => card.Card!.ThemeCode == code);
            // A special set has one more where the special artist plays.
            int special = Array.Exists(cards, static card => card.Card!.ArtistCode == ArtistControl.SpecialArtistCode) ? 1 : 0;
            Dictionary<int, int> sets = cards.GroupBy(static card => card.Card!.ThemeCode)
                .ToDictionary(static it => it.Key, it => it.Count() + (ThemeControl.SpecialSetList.Contains(it.Key) ? special : 0));

            FindGrade(cards);
            KeyValuePair<int, int> top = sets.Count == 0 ? new(-1, 0) : sets.MaxBy(static it => it.Value);
            (ThemeCode, int count) = sets.Count == 0 || ofChanged < top.Value ? (top.Key, top.Value) : (code, ofChanged);
            ThemeLevel = CardItemList.Length == 0 ? 0 : (int)((float)MaxThemeLevel / CardItemList.Length * count);
            if (ThemeControl.Find(ThemeCode) is not null && ThemeLevel >= 1 && ThemeLevel <= MaxThemeLevel)
                ThemeAility = ThemeAbilityValues.ElementAtOrDefault(ThemeLevel - 1);

            GradeBonusValue = GetGradeThemeBonus((short)(ThemeLevel + (GradeCode + 1) * (MaxThemeLevel + 1)));
            float percent = ExtraThemeBonusList.ElementAtOrDefault(Math.Clamp(count, 1, ExtraThemeBonusList.Count) - 1);
            ThemeMemberCountBonusValue = (int)(percent * 0.01f * GradeBonusValue + 0.5f);
            foreach (CardItem card in cards)
                card.ThemeLevel = LevelOf(sets[card.Card!.ThemeCode]);
        }

        /// <summary>The last row that fits; without one the grade stays.</summary>
        private void FindGrade(CardItem[] cards)
        {
            if (cards.Length == 0 || cards.Length < CardItemList.Length)
            {
                GradeCode = -1;
                return;
            }
            float average = cards.Sum(static card => card.CardGradeBonusValue) / cards.Length;
            foreach (CardGradeBonusData row in Storage<short, CardGradeBonusData>.Values)
                if (row is { minGradeValue: { } above, maxGradeValue: { } upTo } && (above == -1 || above < average) && (upTo == -1 || average <= upTo))
                    GradeCode = row.code;
        }

        /// <summary>The level of a set with so many cards in the deck.</summary>
        private int LevelOf(int count)
        {
            int level = 0;
            while (level < MaxThemeLevel && count >= MathF.Ceiling((float)CardItemList.Length / MaxThemeLevel * (level + 1)))
                level++;
            return level;
        }
    }
}
