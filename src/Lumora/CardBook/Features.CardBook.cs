/*
 * Ties the card book to start and login: its tables open and close in pairs, the player's own list
 * is fetched before missing cards are registered, and logout closes the book.
 */
namespace Lumora;

internal static partial class Features
{
    private static Feature CardBook => new()
    {
        Tables =
        [
            new(CollectionAchievementDataControl.Open, CollectionAchievementDataControl.Close),
            new(CollectionPointDataControl.Open, CollectionPointDataControl.Close),
        ],
        Login =
        [
            new("card book", static done => CardBookControl.GetList(isMe: true, UserControl.ObjectID, (code, _) => done(code))),
            new("cards that the book lacks", CardBookControl.RegistOwnedCards),
        ],
        Logout = [CardBookControl.Close],
    };
}
