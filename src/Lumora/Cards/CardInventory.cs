/*
 * Turns card actions into requests: each public method packs its arguments for Call and returns
 * the NetworkHandler, and the outcome reaches the callback. Json.Write packs several card ids into
 * one text argument, while a single id goes as it is. For upgrade and intensify the order sent
 * differs from the order of the parameters, so take care when changing either. Both also pass
 * their callback through CheckRates, which can hold the answer back.
 */
namespace Lumora;

/// <summary>What the player does with cards. Lists of cards travel as texts.</summary>
public sealed class CardInventory : ICommand<CardInventory>
{
    public static NetworkHandler getCardList(Action<NetworkHandler, Card[]?>? callback) => Call(callback);

    public static NetworkHandler equip(Action<NetworkHandler>? callback, long cardObjectID) => Call(callback, [cardObjectID]);

    public static NetworkHandler multiEquip(Action<NetworkHandler>? callback, long[] cardObjectID) => Call(callback, [Json.Write(cardObjectID)]);

    public static NetworkHandler unequip(Action<NetworkHandler>? callback, long cardObjectID) => Call(callback, [cardObjectID]);

    public static NetworkHandler multiUnequip(Action<NetworkHandler>? callback, long[] cardObjectID) => Call(callback, [Json.Write(cardObjectID)]);

    /// <summary>Raises the grade, with one other card.</summary>
    public static NetworkHandler upgrade(Action<NetworkHandler, CardIntensify?>? callback, long requestCardObjectID, double priceRate, long targetCardObjectID)
        => Call<CardIntensify>(CheckRates(callback), [requestCardObjectID, targetCardObjectID, priceRate]);

    /// <summary>Raises the level.</summary>
    public static NetworkHandler intensify(Action<NetworkHandler, CardIntensify?>? callback, long intensifyCardObjectID, double probabilityRate,
        double priceRate, long[] materialCardObjectID)
        => Call<CardIntensify>(CheckRates(callback), [intensifyCardObjectID, Json.Write(materialCardObjectID), probabilityRate, priceRate]);

    public static NetworkHandler sell(Action<NetworkHandler>? callback, long cardObjectID) => Call(callback, [cardObjectID]);

    /// <summary>
    /// Hands Call the text "sells" as well, as lockCard does with "lock"; the other methods leave
    /// that argument out. Keep the text when renaming the method.
    /// </summary>
    public static NetworkHandler sellBundle(Action<NetworkHandler>? callback, long[] sellArray) => Call(callback, [Json.Write(sellArray)], "sells");

    /// <summary>Exchanges a card for the artist's card of another set.</summary>
    public static NetworkHandler changeTheme(Action<NetworkHandler, Card?>? callback, long cardObjectID)
        => Call<ExchangeTheme>((handle, answer) => callback?.Invoke(handle, answer?.card), [cardObjectID]);

    public static NetworkHandler lockCard(Action<NetworkHandler>? callback, long cardObjectID, bool isLock) => Call(callback, [cardObjectID, isLock], "lock");

    /// <summary>
    /// One flag goes with the whole list, so cards to lock and cards to unlock need two calls.
    /// </summary>
    public static NetworkHandler multiLock(Action<NetworkHandler>? callback, long[] cardObjectID, bool isLock) =>
        Call(callback, [Json.Write(cardObjectID), isLock]);

    /// <summary>Prices and chances are not what the player was shown: the game starts anew to learn them.</summary>
    private static Action<NetworkHandler, CardIntensify?> CheckRates(Action<NetworkHandler, CardIntensify?>? callback) => (handle, answer) =>
    {
        // With either code the caller's callback is not run, and the popup gets
        // SystemControl.Reset instead. Other codes go on to the callback, where the answer can be
        // null.
        if (handle.code is ResponseCode.UPGRADES_CHANGED or ResponseCode.EVENT_CHANGED)
            ViewControl.OpenUpgradesChangedPopup(SystemControl.Reset);
        else
            callback?.Invoke(handle, answer);
    };
}
