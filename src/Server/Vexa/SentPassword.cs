using Microsoft.AspNetCore.Identity;

namespace Lumora.Server;

/// <summary>
/// A password that somebody has sent. To hash one takes long, and all calls wait for each other: it is done before the call's
/// turn, and for one at a time, so that nobody can keep the whole machine busy with it.
/// </summary>
public sealed class SentPassword
{
    private static readonly PasswordHasher<SentPassword> Hashes = new();
    private static readonly SemaphoreSlim Turn = new(1);

    private readonly string? stored;
    private readonly bool isRight;

    private SentPassword(string text, string? stored)
    {
        (Text, this.stored) = (text, stored);
        Hash = stored ?? Hashes.HashPassword(this, text);
        isRight = stored is not null && IsRight(stored, text);
    }

    public string Text { get; }

    public string Hash { get; }

    /// <param name="text">As it was typed.</param>
    /// <param name="stored">The hash that it should fit; null where it is a new password.</param>
    public static async Task<SentPassword> Read(string text, string? stored = null)
    {
        await Turn.WaitAsync();
        try
        {
            return new(text, stored);
        }
        finally
        {
            Turn.Release();
        }
    }

    /// <summary>Nothing fits a hash that is damaged.</summary>
    public static bool IsRight(string hash, string text)
    {
        try
        {
            return Hashes.VerifyHashedPassword(null!, hash, text) != PasswordVerificationResult.Failed;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    /// <summary>False also when the account has got another one in the meantime.</summary>
    public bool Fits(string hash) => isRight && hash == stored;
}
