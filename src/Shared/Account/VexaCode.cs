namespace Lumora;

/// <summary>The numbers that the account service answers.</summary>
public static class VexaCode
{
    public const int OK = 200;
    public const int UNKNOWN = -100;
    public const int INVALID_ID_FORMAT = -101;
    public const int INVALID_PASSWORD_FORMAT = -102;
    public const int INVALID_EMAIL_FORMAT = -103;
    public const int ID_ALREADY_EXISTS = -104;
    public const int EMAIL_ALREADY_EXISTS = -105;
    public const int ID_OR_PASSWORD_IS_INCORRECT = -106;

    /// <summary>The account is further than that, which is as good as a success.</summary>
    public const int IS_NOT_IN_THE_PROCESS_OF_SIGN_IN = -107;
    public const int EMAIL_COULD_NOT_BE_SENT = -108;
    public const int VERIFICATION_CODE_IS_INVALID = -109;
    public const int LOGIN_FAILED_NOT_FOUND_ACCOUNT = -112;
    public const int LOGIN_FAILED_NOT_VERIFY_EMAIL = -113;
    public const int ACCESS_TOKEN_EXPIRED = -114;
    public const int REFRESH_TOKEN_EXPIRED = -115;
    public const int TOKEN_VERITY_FAILED = -116;
    public const int LOGIN_FAILED_NOT_FOUND_EMAIL = -117;
    public const int UNSIGNED_ID = -119;
    public const int SIGNED_ACCOUNT = -120;
    public const int VERIFY_CODE_EXPIRED = -121;

    /// <summary>So many passwords were wrong that for a while none is looked at.</summary>
    public const int TOO_MANY_TRIES = -122;
    public const int PARAMETER_ERROR = -300;
    public const int INVALID_CLIENT = -401;
}
