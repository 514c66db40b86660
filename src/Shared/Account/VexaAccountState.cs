namespace Lumora;

/// <summary>How far the making of an account has come.</summary>
public sealed class VexaAccountState : VexaAccountInfo
{
    /// <summary>It has no address yet; the letter to the address was not answered; all is done.</summary>
    public const int NoAddress = 0, NotConfirmed = 1, Done = 2;

    public int step;
}
