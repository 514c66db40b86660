using System.Globalization;

namespace Lumora;

/// <summary>Fills layouts with something to show where the game would, in the player's language.</summary>
internal static class Samples
{
    public static void Fill(string path, SceneObject shown)
    {
        shown.SetActive(true);
        if (shown.Get<Popup>() is { } popup)
            Open(popup, path);
        else if (shown.Get<LoadingIndicator>() is not null)
            LoadingIndicator.Active();
        else if (shown.Get<Toast>() is not null)
            ShowToast();
        else if (shown.GetInChildren<PopupRoot>() is not null)
            Ask();
    }

    private static void ShowToast() => Toast.Active(Text(40404103), true, 3, ShowToast, false);

    /// <summary>A dialog as the game opens it, and a new one after each answer.</summary>
    private static void Ask() => ViewControl.OpenLocalePopup(62, static _ => Fade.Out(Color.Black, 0.5f, static () => Fade.In(Color.Black, 0.5f, Ask, 0), 0));

    private static void Open(Popup popup, string path)
    {
        Popup.Params p = RecordFor(popup, path);
        p.recycle = false;
        p.btnOkText ??= "OK";
        p.btnCancelText = path.Contains("1Btn") ? null : p.btnCancelText ?? Text(60204002);
        popup.Open(p, null, static it =>
        {
            if (it is InputPopup input)
                input.VerifyString = Text(124203001);
        }, null, false);
    }

    private static Popup.Params RecordFor(Popup popup, string path)
    {
        switch (popup)
        {
            case InputPopup:
                return new InputPopup.Params { icon = Text(20901001), title = Text(40103726), btnOkText = Text(21004001), defaultInputValues = [new(10, "ルミナ", null)] };
            case GaugePopup:
                return new GaugePopup.Params
                {
                    icon = Text(121601001),
                    title = Text(102),
                    progressCallback = static it =>
                    {
                        it.MessageString = 0.645f.ToString("P", CultureInfo.InvariantCulture);
                        return 0.645f;
                    },
                    displayTerm = 5,
                    delegateTipMessage = ViewControl.GetLoadingTip,
                };
            case LanguagePopup:
                return new LanguagePopup.Params { icon = Text(40801001), title = Text(40802001), message = Text(40803001), btnCancelText = "", language = LocaleControl.LanguageCode };
            case RemainTimePopup:
                return new RemainTimePopup.Param { title = Text(40105001), messageList = [Text(37003001), Text(40803001)], remainTimeTitle = Text(21704005), EndTime = TimeControl.CurrentTime.AddHours(30) };
            case BluetoothPopup:
                return new BluetoothPopup.Params
                {
                    icon = Text(LocaleCodes.BLUETOOTH_SETTING__ICON),
                    title = Text(LocaleCodes.BLUETOOTH_SETTING_TITLE),
                    contentsText = Text(LocaleCodes.BLUETOOTH_SETTING_MESSAGE),
                    bluetoothTime = 0.15f,
                };
            case not null when path.Contains("Exception") || path.Contains("Failed"):
                return new() { icon = Text(121801001), title = Text(121802001), messageList = [Text(121303001), "-32002"], btnOkText = Text(121304001), btnCancelText = Text(121304004) };
            case not null when path.Contains("Full_Image"):
                return new() { imageTexture = Picture(), imageTextureNativeSize = true, btnOkIsImage = true };
            case not null when path.Contains("Confirm"):
                return new() { icon = Text(20901001), title = Text(20902001), messageList = [Text(20903001), "ルミナ", Text(20903002)], btnOkText = Text(20904001) };
            case not null when popup.GetType() == typeof(Popup):
                return new() { icon = Text(100601001), title = Text(100602001), message = Text(100603001), btnOkText = Text(100604001) };
        }
        // A popup with contents of its own has a record of its own, a class "Params" within it.
        Type? record = null;
        for (Type? at = popup!.GetType(); record is null; at = at!.BaseType)
            record = at!.GetNestedType(nameof(Popup.Params));
        Popup.Params sample = (Popup.Params)Activator.CreateInstance(record)!;
        (sample.icon, sample.title, sample.message) = (Text(100601001), popup.GetType().Name, Text(100603001));
        return sample;
    }

    private static string Text(int code) => LocaleControl.GetString(code);

    private static Texture Picture()
    {
        Texture picture = new("Sample", 1136, 640);
        for (int i = 0; i < picture.Pixels.Length; i += 4)
        {
            int x = i / 4 % picture.Width, y = i / 4 / picture.Width;
            (picture.Pixels[i], picture.Pixels[i + 1], picture.Pixels[i + 2], picture.Pixels[i + 3]) = ((byte)(x / 5), (byte)(y / 8), 180, 255);
        }
        return picture;
    }
}
