using System.Globalization;

namespace Vexmoor;

/// <summary>What is fixed for the product, and the addresses and keys of outside services, which come from the settings.</summary>
public static class ProjectInfo
{
    public static class ETCInfo
    {
        public const string SEQUENTIAL_REQUEST_HEADER = "application/lumora.vantor.v1";

        public static string GetPackageName() => AppSettings.Text("packageName");

        /// <summary>Pages of the server, in the language of the game.</summary>
        public static string GetPrivacyPolicyUrl() => PageAt(200103009);

        /// <summary>For whoever is too young to make an account alone.</summary>
        public static string GetRegisterUrl() => PageAt(200103010);

        /// <summary>All games that an account of the account service is good for.</summary>
        public static string GetGamesUrl() => PageAt(200103011);

        private static string PageAt(int address) => LocalServer.Resolve(LocaleControl.GetString(address));
    }

    public static class NetworkControlInfo
    {
        /// <summary>Where the list of servers and data stands; the time in it keeps caches from answering.</summary>
        public static string GetManifestURL(bool isRealServer, string serverCode, string versionString, long dateTimeToUnixTimeMs, short ServerType) =>
            LocalServer.Resolve(AppSettings.Text((VersionControl.SERVER_TYPE)ServerType switch
            {
                VersionControl.SERVER_TYPE.Qa or VersionControl.SERVER_TYPE.QaBeta or VersionControl.SERVER_TYPE.QaBeta2 => "manifestQa",
                VersionControl.SERVER_TYPE.Review or VersionControl.SERVER_TYPE.Standby => "manifestReview",
                VersionControl.SERVER_TYPE.Real => "manifestLive",
                _ => "manifestDevelopment",
            })) + string.Create(CultureInfo.InvariantCulture, $"{versionString}.txt?t={dateTimeToUnixTimeMs}");
    }

    public static class LoginControlInfo
    {
        /// <summary>{0} is the server's name in capitals.</summary>
        public static string SEQUENTIAL_LOGIN_ENTER => LocalServer.Resolve(AppSettings.Text("loginQueue")) + "/enter/{0}";

        public static string SEQUENTIAL_LOGIN_LEAVE => LocalServer.Resolve(AppSettings.Text("loginQueue")) + "/leave/{0}";
    }

    public static class VexaAccountAPI
    {
        public static string API_HEADER => "Basic " + AppSettings.AccountCredential;
    }

    public static class GameControlInfo
    {
        /// <summary>The song of the calibration.</summary>
        public const int MUSIC_AUTOSYNC = 180;
        public const int MATERIAL_CARD_GROUP = 1;
    }

    /// <summary>The extra resource that pictures the pack of a whole group.</summary>
    public static class SelectGroupCardPackImage
    {
        public const int SELECT_GROUP_CARD_PACK = 310;
    }

    public static class RehearsalDeckSettingInfo
    {
        public const int CardMaxLevel = 99;

        /// <summary>The code of a card's values at the top of the highest grade.</summary>
        public const int DeckInfoIndex = 118;
    }

    /// <summary>The song, the deck and the marks of the guided first play.</summary>
    public static class InGameTutorialInfo
    {
        public const int MUSIC_CODE = 599;
        public const string STEP_2_START = "2-1", STEP_2_END = "5-1";
        public const string STEP_3_START = "10-1", STEP_3_END = "13-1";
        public const string STEP_4_START = "18-1", STEP_4_END = "20-2";
        public const string STEP_5_START = "24-3", STEP_5_END = "27-1";

        public static readonly int[] MEMBER_ARR = [17000, 17001, 17002, 17003, 17004, 17005, 17006];
    }
}
