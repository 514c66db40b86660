namespace Lumora;

/// <summary>A mail to the support that says already which game on which machine it is about.</summary>
public static class SupportMail
{
    public static void Write() => Browser.WriteMail(LocaleControl.GetString(100010001), LocaleControl.GetString(100010005), $"""
        {LocaleControl.GetString(100010006)}
        OS:{System.Runtime.InteropServices.RuntimeInformation.OSDescription}
        DeviceModel:{System.Runtime.InteropServices.RuntimeInformation.OSArchitecture}
        Version:{AppConfig.Version}
        Nickname:{UserControl.Nickname}
        UserCode:{LoginControl.AccountCode}

        """);
}
