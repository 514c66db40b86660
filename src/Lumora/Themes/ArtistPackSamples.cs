/*
 * Shows a single ArtistPackItem with one pack and one offer for it. The rows go into Storage
 * before the controls are opened, and the offer is then found by its code.
 */
namespace Lumora;

internal static class ArtistPackSamples
{
    [Sample("Store/ArtistPack")]
    private static void Pack(SceneObject shown)
    {
        const int Name = 64000008, Group = 18;
        UserControl.Open(new() { objectID = 1, language = (Language)LocaleControl.LanguageCode });
        GroupControl.SetBuiltIn();
        // Both flags are on, so the item shows its icons for voice and signature. The offer below
        // finds this pack through artistPackID 1.
        Storage<short, ArtistPackData>.Open([new() { code = 1, voiceUse = true, signatureUse = true }], static it => it.code);
        Storage<short, ArtistStoreData>.Open(
            [new() { code = 1, artistPackID = 1, group = Group, productName = Name, paymentType = 3, price = 60000, targetDevice = Channel.COMMON }],
            static it => it.code);
        ArtistPackDataControl.Open();
        ArtistStoreDataControl.Open();
        shown.Get<ArtistPackItem>()!.Show(new(ArtistStoreDataControl.Find(1)!, IsUrgent: false, IsHeard: false));
    }
}
