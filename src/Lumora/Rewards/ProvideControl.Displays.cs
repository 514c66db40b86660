using System.Collections;

namespace Lumora;

// What only counts is credited when its popup closes.
public static partial class ProvideControl
{
    private static IEnumerator Show(Provide given, Param info, string tag) => info.type switch
    {
        TYPE.Diamond => Count(given.PaidDiamond + given.FreeDiamond, () =>
        {
            UserControl.PaidDiamond += given.PaidDiamond;
            UserControl.FreeDiamond += given.FreeDiamond;
        }),
        TYPE.Rhythm => Count(given.PaidRhythmPoint + given.FreeRhythmPoint, () =>
        {
            UserControl.PaidRhythmPoint += given.PaidRhythmPoint;
            UserControl.FreeRhythmPoint += given.FreeRhythmPoint + given.BurningTimeBonusRhythmPoint + given.ComebackBonusRhythmPoint + given.LeagueBonusRhythmPoint;
        }),
        TYPE.Ticket => Count(given.PaidHeadphone + given.FreeHeadphone, () =>
        {
            UserControl.PaidHeadphone += given.PaidHeadphone;
            UserControl.FreeHeadphone += given.FreeHeadphone;
        }),
        TYPE.NicknameChanger => Count(given.NicknameChanger, () => UserControl.NicknameChanger += given.NicknameChanger),
        TYPE.CardInventoryExpand => Count(given.CardInventoryExpand, () => UserControl.CardInvenMaxCount += given.CardInventoryExpand),
        TYPE.Special => Count(given.PaidVexaCoin + given.FreeVexaCoin, () =>
        {
            UserControl.PaidVexaCoin += given.PaidVexaCoin;
            UserControl.FreeVexaCoin += given.FreeVexaCoin;
        }),
        TYPE.ThemeChanger => Count(given.ThemeChanger, () => UserControl.ThemeChanger += given.ThemeChanger),
        TYPE.Mic => Count(given.PaidMic + given.FreeMic, () =>
        {
            UserControl.PaidMic += given.PaidMic;
            UserControl.FreeMic += given.FreeMic;
        }),
        TYPE.ArenaCoin => Count(given.PaidArenaCoin + given.FreeArenaCoin, () =>
        {
            UserControl.PaidArenaCoin += given.PaidArenaCoin;
            UserControl.FreeArenaCoin += given.FreeArenaCoin;
        }),
        _ => Enumerable.Empty<object>().GetEnumerator(),
    };

    private static IEnumerator Count(int count, Action credit)
    {
        if (count > 0)
            credit();
        yield break;
    }
}
