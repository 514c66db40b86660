/*
 * Wraps one entry of what was given and turns its untyped context into typed lists on demand. The
 * Add methods read category, quantity and tag from here and call the To method that fits the
 * category; nothing checks that it does, except that JSON which cannot be read as that type yields
 * null.
 */
using System.Text.Json;

namespace Lumora;

public static partial class ProvideControl
{
    /// <summary>One thing that was given, and its details in their own types. Those are null where it has none.</summary>
    public sealed class Data(RecentProvide account)
    {
        public RecentProvide Account => account;

        public string? Tag => account.tag;

        public PaymentCategory PaymentCat => account.item ?? PaymentCategory.NONE;

        public int Quantity => account.quantity;

        /// <summary>
        /// Its entries have no common type, so they are written as JSON and read back as the wanted
        /// one.
        /// </summary>
        public object[]? Context => account.context;

        public int ProvidableItemCode => account.providableItemCode;

        public List<Card>? ToCard() => To<Card>();

        public List<ConsumableItemCount>? ToConsumableItem() => To<ConsumableItemCount>();

        public List<ProfileContext>? ToProfile() => To<ProfileContext>();

        public List<LiveThemeCardContext>? ToLiveThemeCard() => To<LiveThemeCardContext>();

        public List<SoundContext>? ToSound() => To<SoundContext>();

        public List<VideoContext>? ToVideo() => To<VideoContext>();

        public List<MyLobbyBgContext>? ToMyLobbyBg() => To<MyLobbyBgContext>();

        public List<ArtistPackContext>? ToAritstPack() => To<ArtistPackContext>();

        public List<TierPointContext>? ToTierPoint() => To<TierPointContext>();

        public override string ToString() => Json.Write(account, true);

        private List<T>? To<T>() where T : class
        {
            // A missing and an empty context both give null, so callers have one case to handle.
            if (Context is not { Length: > 0 })
                return null;
            try
            {
                // Each call builds new objects; a caller may change them without touching the
                // context.
                return Json.Read<List<T>>(Json.Write(Context));
            }
            catch (JsonException fault)
            {
                // The other rewards must still arrive.
                DebugX.LogError($"What came with {PaymentCat} is no {typeof(T).Name}: {fault.Message}");
                return null;
            }
        }
    }
}
