/*
 * Declares the login's part in the feature table: a step reporting agreement to the terms, and
 * push handlers that pass on a token or append lost records.
 */
namespace Lumora;

internal static partial class Features
{
    private static Feature Account => new()
    {
        Login =
        [
            new("agreement to the terms", LoginControl.ReportAgreement),
        ],
        Pushes =
        {
            ["refreshAccessToken"] = static push => Client.TakeToken(push.Text()),
            ["recordsLost"] = static push => Client.lostRecords = [.. Client.lostRecords, .. push.Numbers],
        },
    };
}
