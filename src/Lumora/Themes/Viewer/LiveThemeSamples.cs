/*
 * Supplies three samples. One dresses the canvases it finds in a scene, each with its own pictures
 * and a fixed angle. The other two open the sample themes first and then hand a popup the first
 * card of the map; First throws on an empty map.
 */
using Lumora.Art;

namespace Lumora;

internal static class LiveThemeSamples
{
    private static readonly Vector2 Picture = new(200, 284);

    private static readonly float[] Angles = [0, 19, 45, 70, 84, 96, 125, 155, 180, 250];

    [Sample("Show/Turns")]
    private static void Turns(SceneObject shown)
    {
        foreach ((int i, LiveThemeCanvas canvas) in shown.GetAllInChildren<LiveThemeCanvas>().Index())
        {
            // Five canvases share each second argument: canvas 7 gets Group * 1000 + 2 and 7.
            // Angles has ten entries, so an eleventh canvas would throw.
            ArtistLook look = ArtistLook.Of(SampleCards.Group * 1000 + i % 5, 6 + i / 5);
            canvas.backdrop.Sprite = VectorArt.FromSvg($"backdrop {i}", () => ArtistPicture.Backdrop(look), Picture);
            canvas.artist.Sprite = VectorArt.FromSvg($"artist {i}", () => ArtistPicture.CutOut(look), Picture);
            canvas.signature.Enabled = false;
            (canvas.torque.Angle, canvas.torque.IsAvailableRotate) = (Angles[i], false);
        }
    }

    [Sample("Custom/Popup_LiveTheme")]
    private static LiveThemePopup.Params Viewer()
    {
        SampleThemes.Open();
        return new() { card = LiveThemeControl.LiveThemeCardMap.Values.First() };
    }

    [Sample("Custom/Popup_LiveTheme_MusicPlayBG")]
    private static LiveThemeBackgroundPopup.Params Background()
    {
        SampleThemes.Open();
        return new() { card = LiveThemeControl.LiveThemeCardMap.Values.First().LiveThemeCard };
    }
}
