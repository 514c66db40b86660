namespace Lumora;

/// <summary>Where the player signed in.</summary>
public enum SNSPlatformType
{
    NONE = -1,
    VEXA_ACCOUNT = 3,
}
