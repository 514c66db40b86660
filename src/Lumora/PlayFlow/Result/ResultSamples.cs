namespace Lumora;

internal static class ResultSamples
{
    [Sample("Custom/Popup_New_Record")]
    private static Popup.Params Record() => new NewRecordPopup.Params
    {
        nickname = "ルミ",
        music = MusicControl.DisplayList.FirstOrDefault(),
        score = "796,420",
        isWorldRecord = true,
        hasReachedMonth = true,
    };

    [Sample("Custom/Popup_Result_Share"), Sample("Custom/Popup_Info_Share")]
    private static Popup.Params Picture()
    {
        Texture picture = new("result", 1, 1, [40, 30, 90, 255]);
        return new SharePopup.Params { pictures = [picture, picture] };
    }
}
