/*
 * Plays a song with card 210 equipped and set as background, and checks that the view shows the
 * theme's card, signature and background in the standard kind, but the plain card and the crowd in
 * a rehearsal.
 */
using Lumora.Tests.Net;
using Lumora.Tests.PlayFlow;

namespace Lumora.Tests.Themes;

public sealed class ThemeInPlayTest : PlayRoadTest
{
    private const short Card = SampleThemes.First * LiveThemeCardData.CodesOfTheme;

    private readonly StandInServer server;

    public ThemeInPlayTest()
    {
        // Made here and not in an initializer, so it comes after the constructor of PlayRoadTest
        // has run.
        server = new();
        SampleThemes.Open();
        LiveThemeCardData row = Storage<short, LiveThemeCardData>.Find(Card)!;
        // The small image serves for the other pictures too. The row is changed before
        // LiveThemeCardDataControl opens on it.
        row.artistBgImage = row.liveThemeSignSmall = row.liveThemeSignLarge = row.liveThemeImageSmall;
        LiveThemeCardDataControl.Open();
        LiveThemeControl.Open(new() { liveThemeCards = [new() { cardID = Card, objectID = Card, isEquip = true, isBackground = true }] });
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData(Rehearsal.STANDARD, true)]
    [InlineData(Rehearsal.REHEARSAL, false)]
    public void A_card_its_signature_and_its_background_are_seen_in_a_song_but_not_in_a_rehearsal(Rehearsal kind, bool isSeen)
    {
        GameControl.SelectedRehearsal = kind;
        Play();
        Assert.Equal(isSeen ? IngameView.CardType.LiveTheme : IngameView.CardType.Card, View.Cards[0]?.cardType);
        Assert.Equal((isSeen, isSeen, !isSeen),
            (View.Renderer.Signatures[0] is not null, View.Renderer.Background.Object.ActiveSelf, View.Renderer.Crowd.Object.ActiveSelf));
    }
}
