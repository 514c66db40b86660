/*
 * Opens the popups for choosing and buying profile pictures with made-up entries, each method
 * serving the layouts named in its Sample attributes. Once a popup is open, its callback puts
 * drawn faces from Face into the views, because the entries carry no picture of their own.
 */
using Lumora.Art;

namespace Lumora;

internal static class ProfileSamples
{
    [Sample("Custom/Popup_Info_ChangeProfileNew")]
    private static void Pictures(SceneObject shown)
    {
        // Groups and artists come first: each ProfileControl.Data looks its artist up while it is
        // constructed.
        GroupControl.SetBuiltIn();
        ArtistControl.SetBuiltIn();
        // Makes 9 + 7 + 7 = 23 pictures that cover the states of an item. Place 2 is marked new, 3
        // to 5 are for sale, 6 comes from an event; place 3 costs 12,000 rhythm points, the other
        // prices are 30 diamonds.
        List<ProfileControl.Data> pictures =
        [
            .. from artist in Enumerable.Range(18000, 3)
               from place in Enumerable.Range(0, artist == 18000 ? 9 : 7)
               select new ProfileControl.Data(new()
               {
                   code32 = artist * 100 + place,
                   artistCode = artist,
                   profileType = (short)(place == 2 ? 1 : 0),
                   saleItem = (short)(place is > 2 and < 6 ? 1 : 0),
                   paymentType = (short)(place == 3 ? 3 : 1),
                   price = place == 3 ? 12_000 : 30,
                   eventType = place == 6 ? 1 : 0,
               }),
        ];
        ChangeProfileNewPopup.Params given = new() { icon = "オルビナ", profiles = pictures, selectedIndex = 0, recycle = false };
        shown.Get<Popup>()!.Open(given, null, popup =>
        {
            // Items and pictures are paired by position, so the popup has to list them in the
            // order made above.
            List<ProfileItemView> items = popup.Object.GetAllInChildren<ProfileItemView>();
            for (int i = 0; i < items.Count; i++)
                items[i].profile.face.Sprite = Face(pictures[i].ArtistCode, i);
            foreach (EachArtist artist in popup.Object.GetAllInChildren<EachArtist>())
            {
                artist.UpdateArtistName(artist.artistName!.Value, PositionType.DANCE);
                artist.UpdateGroupDate("4月12日");
            }
        }, null, false);
    }

    [Sample("Custom/Popup_Profile_Purchase_Complete"), Sample("Custom/Popup_Profile_Purchase_None")]
    [Sample("Custom/Popup_Profile_Equipment")]
    private static void Picture(SceneObject shown) => shown.Get<Popup>()!.Open(new ProfilePopup.Params
    {
        artistName = "ユノ",
        groupName = "オルビナ",
        recycle = false,
    }, null, static it =>
    {
        ProfilePopup popup = (ProfilePopup)it;
        popup.profile.face.Sprite = Face(18000, 0);
    }, null, false);

    internal static Sprite Face(int artist, int picture)
        => VectorArt.FromSvg($"face {artist} {picture}", () => ArtistPicture.Face(ArtistLook.Of(artist, picture)), new(120));
}
