using System.Globalization;

namespace Lumora;

/// <summary>Fills layouts with something to show where the game would.</summary>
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

    private static void ShowToast() => Toast.Active("設定を保存しました", true, 3, ShowToast, false);

    /// <summary>A dialog as the game opens it, and a new one after each answer.</summary>
    private static void Ask() => ViewControl.OpenLocalePopup(62, static _ => Fade.Out(Color.Black, 0.5f, static () => Fade.In(Color.Black, 0.5f, Ask, 0), 0));

    private static void Open(Popup popup, string path)
    {
        Popup.Params p = RecordFor(popup, path);
        p.recycle = false;
        p.btnOkText ??= "OK";
        p.btnCancelText = path.Contains("1Btn") ? null : p.btnCancelText ?? "キャンセル";
        popup.Open(p, null, static it =>
        {
            if (it is InputPopup input)
                input.VerifyString = "この名前はすでに使われています。";
        }, null, false);
    }

    private static Popup.Params RecordFor(Popup popup, string path)
    {
        switch (popup)
        {
            case InputPopup:
                return new InputPopup.Params { icon = "プロフィール", title = "ニックネームを入力", btnOkText = "決定", defaultInputValues = [new(10, "ルミナ", null)] };
            case GaugePopup:
                return new GaugePopup.Params
                {
                    icon = "ダウンロード",
                    title = "楽曲データを受信中",
                    progressCallback = static it =>
                    {
                        it.MessageString = 0.645f.ToString("P", CultureInfo.InvariantCulture);
                        return 0.645f;
                    },
                    displayTerm = 5,
                    delegateTipMessage = static () => "コンボが続くほど、ステージが輝きます。",
                };
            case LanguagePopup:
                return new LanguagePopup.Params { icon = "言語", title = "言語を選んでください", message = "設定でいつでも変更できます。", btnCancelText = "", language = (short)Language.jaJP };
            case RemainTimePopup:
                return new RemainTimePopup.Param { title = "カードパック", messageList = ["中身は開けるまでわかりません。", "カードを3枚もらえます。"], remainTimeTitle = "残り時間", EndTime = TimeControl.CurrentTime.AddHours(30) };
            case BluetoothPopup:
                return new BluetoothPopup.Params
                {
                    icon = LocaleControl.GetString(LocaleCodes.BLUETOOTH_SETTING__ICON),
                    title = LocaleControl.GetString(LocaleCodes.BLUETOOTH_SETTING_TITLE),
                    contentsText = LocaleControl.GetString(LocaleCodes.BLUETOOTH_SETTING_MESSAGE),
                    bluetoothTime = 0.15f,
                };
            case not null when path.Contains("Exception") || path.Contains("Failed"):
                return new() { icon = "通信エラー", title = "接続できませんでした", messageList = ["ネットワークを確認して、\nもう一度お試しください。", "-32002"], btnCancelText = "タイトルへ", btnOkText = "再試行" };
            case not null when path.Contains("Full_Image"):
                return new() { imageTexture = Picture(), imageTextureNativeSize = true, btnOkIsImage = true };
            case not null when path.Contains("Confirm"):
                return new() { icon = "プロフィール", title = "名前の確認", messageList = ["この名前で始めますか？", "ルミナ", "名前はあとから変更できます。"], btnOkText = "始める" };
            case not null when popup.GetType() == typeof(Popup):
                return new() { icon = "お知らせ", title = "新しい曲が届きました", message = "3曲が新しく加わりました。\n楽曲選択から、すぐに遊べます。" };
        }
        // A popup with contents of its own has a record of its own, a class "Params" within it.
        Type? record = null;
        for (Type? at = popup!.GetType(); record is null; at = at!.BaseType)
            record = at!.GetNestedType(nameof(Popup.Params));
        Popup.Params sample = (Popup.Params)Activator.CreateInstance(record)!;
        (sample.icon, sample.title, sample.message) = ("お知らせ", popup.GetType().Name, "ここに説明が入ります。");
        return sample;
    }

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
