/*
 * Builds the tables that card tests share: five artists in one group, 15 cards in three sets, and
 * rows for grades, balance and prices. The tables are filled first and the controls opened after
 * them, because the controls read the tables when they open. Derived tests may change rows later,
 * but must then open the control concerned again.
 */
using Lumora.Tests.Views;

namespace Lumora.Tests.Cards;

/// <summary>A small world: one group of five, and three sets for it, of which the last is for rehearsals.</summary>
public abstract class CardsTest : ViewsTest
{
    protected const int Group = 1, Members = 5, SetX = 11, SetY = 12, SetZ = 13;

    private static readonly int[] Sets = [SetX, SetY, SetZ];

    protected CardsTest()
    {
        Storage<int, ArtistData>.Open([.. Enumerable.Range(0, Members)
            .Select(static i => new ArtistData { code32 = 100 + i, group = Group, index = (short)i })], static it => it.code32);
        Storage<int, GroupData>.Open([new() { code32 = Group, memberCount = Members }], static it => it.code32);
        Storage<int, ThemeData>.Open([.. Sets.Select(static code => new ThemeData { code32 = code, rehearsalTheme = code == SetZ })], static it => it.code32);
        Storage<int, CardData>.Open([.. Sets.SelectMany(static set => Enumerable.Range(0, Members),
            static (set, i) => new CardData { code32 = CodeOf(set, i), theme = set, group = Group, artist = 100 + i })], static it => it.code32);
        // The ranges join without a gap: row 1 has the value 2 and runs from 1.5 to 2.5. The outer
        // ends of the first and last row hold -1.
        Storage<short, CardGradeBonusData>.Open([.. Enumerable.Range(0, 5).Select(static i => new CardGradeBonusData { code = (short)i, gradeValue = i + 1,
            minGradeValue = i == 0 ? -1 : i + 0.5f, maxGradeValue = i == 4 ? -1 : i + 1.5f })], static it => it.code);
        Storage<short, CardBalanceData>.Open([new() { code = 118, maxScore = 199, maxEnergy = 180 }], static it => it.code);
        // Prices run from 100 for C to 500 for R.
        Storage<short, CardSellData>.Open([.. Enumerable.Range(0, 5).Select(static i => new CardSellData { code = (short)i, price = 100 * (i + 1) })],
            static it => it.code);
        ArtistControl.Open();
        GroupControl.Open();
        ThemeControl.Open();
        CardControl.Open();
        UserControl.Open(new() { objectID = 7 });
        // Every key gets its own bonus, so a result tells which key was used: 16,000 can only be
        // key 15.
        for (short key = 0; key < 24; key++)
            InventoryControl.SetGradeThemeBonus(key, 1000 * (key + 1));
    }

    /// <summary>
    /// Member 4 of set 11 is card 114. Codes stay unique as long as a group has at most ten
    /// members.
    /// </summary>
    protected static int CodeOf(int set, int member) => set * 10 + member;
}
