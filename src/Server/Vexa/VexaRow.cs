using Microsoft.Data.Sqlite;

namespace Lumora.Server;

/// <summary>An account of the account service.</summary>
/// <param name="Id">Its number.</param>
/// <param name="Name">With which one signs in.</param>
/// <param name="Password">Its hash.</param>
/// <param name="Email">Null until one is known.</param>
/// <param name="IsConfirmed">The owner has answered the letter to that address.</param>
/// <param name="BirthYear">As the game sent it.</param>
/// <param name="Gender">As the game sent it.</param>
/// <param name="IsMailing">The owner wants mail.</param>
/// <param name="Player">Whom it lets into the game; 0 for nobody.</param>
/// <param name="IsEnding">The player has asked for the end of that.</param>
public sealed record VexaRow(
    long Id, string Name, string Password, string? Email, bool IsConfirmed, string BirthYear, int Gender, bool IsMailing, long Player, bool IsEnding)
{
    public static readonly string Columns = $"id, name, password, email, isConfirmed, birthYear, gender, isMailing, player, link = {VexaLinks.Ending}";

    public int Step => Email is null ? VexaAccountState.NoAddress : IsConfirmed ? VexaAccountState.Done : VexaAccountState.NotConfirmed;

    public static VexaRow Read(SqliteDataReader row) => new(row.GetInt64(0), row.GetString(1), row.GetString(2), row.IsDBNull(3) ? null : row.GetString(3),
        row.GetBoolean(4), row.GetString(5), row.GetInt32(6), row.GetBoolean(7), row.IsDBNull(8) ? 0 : row.GetInt64(8), row.GetBoolean(9));
}
