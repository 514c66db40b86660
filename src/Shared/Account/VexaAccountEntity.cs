namespace Lumora;

/// <summary>What the account service answers to each request.</summary>
public class VexaAccountEntity
{
    /// <summary>One of <see cref="VexaCode"/>.</summary>
    public long code;

    /// <summary>Names the letter that was written, if any.</summary>
    public string? message;
}

/// <summary>The same with what was asked for.</summary>
public sealed class VexaAccountEntity<T> : VexaAccountEntity
{
    public T? info;
}

/// <summary>The answer to the question how far an account is.</summary>
public sealed class VexaAccountStateEntity : VexaAccountEntity
{
    public VexaAccountState? data;
}
