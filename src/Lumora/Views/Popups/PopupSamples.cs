/*
 * Supplies example content for popup layouts, with each Sample attribute naming a layout that its
 * method can fill. Most methods only return a fresh record and leave the opening to their caller;
 * the input sample takes the scene object and opens the popup itself. Nearly all wording goes
 * through one lookup by number at the time of the call, so a record holds the texts as they were
 * when it was made.
 */
using System.Globalization;

namespace com.vexmoor.project.app.view.popup;

internal static class PopupSamples
{
    [Sample("System/Popup_Notice_1Btn"), Sample("System/Popup_Notice_1Btn_Portrait"), Sample("System/Popup_Notice_Blind_1Btn")]
    [Sample("Custom/Popup_Inventory_Full")]
    private static Popup.Params Notice() => new() { icon = Text(100601001), title = Text(100602001), message = Text(100603001), btnOkText = Text(100604001) };

    [Sample("System/Popup_Notice_2Btn")]
    private static Popup.Params Question() =>
        new() { icon = Text(120301001), title = Text(120302001), message = Text(120303001), btnOkText = Text(120304001), btnCancelText = Text(120304002) };

    [Sample("System/Popup_Confirm_2Btn")]
    private static Popup.Params Confirmation()
        => new() { icon = Text(41301001), title = Text(41302001), messageList = [Text(41303001), "ルミナ", Text(41303002)], btnOkText = Text(41304001),
            btnCancelText = Text(41304002) };

    [Sample("System/Popup_Exception"), Sample("System/Popup_Exception_1Btn"), Sample("System/Popup_Exception_1Btn_long"), Sample("System/Popup_Gauge_Failed")]
    private static Popup.Params Failure() =>
        new() { icon = Text(121801001), title = Text(121802001), messageList = [Text(121303001), "-32002"], btnOkText = Text(121304001) };

    [Sample("System/Popup_Exception_2Btn")]
    private static Popup.Params FailureWithChoice()
    {
        // Safe to change here, since each call of Failure makes a new record; the one-button
        // samples never see this cancel text.
        Popup.Params p = Failure();
        p.btnCancelText = Text(121304004);
        return p;
    }

    [Sample("System/Popup_Debug_3Text")]
    private static Popup.Params Report() =>
        new() { icon = "icon_fail", title = "DEBUG ERROR", messageList = ["NullReferenceException", "1.0.0", "at Lumora"], btnOkText = "EXIT" };

    /// <summary>
    /// Opens the popup itself because the verify string is set on the popup, not in the record. The
    /// loaded callback runs at the end of the build, which may come after Open has returned. The
    /// layout must carry an InputPopup, or the cast throws. Without recycling, the closed popup is
    /// destroyed at once instead of being kept for 0.1 seconds.
    /// </summary>
    [Sample("System/Popup_Input"), Sample("System/Popup_Input_1Btn"), Sample("System/Popup_Input_2Btn")]
    private static void Name(SceneObject shown) => shown.Get<Popup>()!.Open(
        new InputPopup.Params { icon = Text(41301001), title = Text(40103726), btnOkText = Text(21004001), btnCancelText = Text(60204002),
            defaultInputValues = [new(10, "ルミナ", null)], recycle = false },
        null, static it => ((InputPopup)it).VerifyString = Text(124203001), null, false);

    [Sample("System/Popup_Gauge")]
    private static Popup.Params Progress() => new GaugePopup.Params
    {
        icon = Text(121601001),
        title = Text(102),
        btnCancelText = Text(60204002),
        progressCallback = static it =>
        {
            // The invariant culture keeps the text at "64.50 %" whatever the machine's regional
            // settings.
            it.MessageString = 0.645f.ToString("P", CultureInfo.InvariantCulture);
            return 0.645f;
        },
        displayTerm = 5,
        delegateTipMessage = ViewControl.GetLoadingTip,
    };

    [Sample("Custom/Popup_Language")]
    private static Popup.Params Language() => new LanguagePopup.Params { language = LocaleControl.LanguageCode };

    [Sample("System/Popup_Full_Image")]
    private static Popup.Params Picture() => new() { imageTexture = Colours, imageTextureNativeSize = true, btnOkIsImage = true };

    private static string Text(int code) => LocaleControl.GetString(code);

    /// <summary>Stands for what players take pictures of.</summary>
    internal static Texture Colours
    {
        // Builds a new texture on every read, so keep the result if it is needed twice.
        get
        {
            Texture picture = new("Sample", 1136, 640);
            for (int i = 0; i < picture.Pixels.Length; i += 4)
            {
                // Four bytes make a pixel, row by row: i = 4584 is pixel 1146, so x = 10 and y =
                // 1, which gives 2, 0, 180, 255. The divisors keep the casts from wrapping: x / 5
                // reaches at most 227 and y / 8 at most 79. A larger picture needs larger divisors
                // once a quotient passes 255.
                int x = i / 4 % picture.Width, y = i / 4 / picture.Width;
                (picture.Pixels[i], picture.Pixels[i + 1], picture.Pixels[i + 2], picture.Pixels[i + 3]) = ((byte)(x / 5), (byte)(y / 8), 180, 255);
            }
            return picture;
        }
    }
}
