namespace Kettlorum.Game.Accounts;

/// <summary>
/// The result of a sign-in or a cloud operation. The names of the error codes are ids of texts that the player sees, so
/// they can't be renamed.
/// </summary>
public sealed class OperationStatus(bool success, OperationStatus.ECode errorCode)
{
    public enum ECode
    {
        None = 0,
        Unauthenticated = 1,
        GameCenterManual = 2,
        ModNotFound = 4,
        AutoNotFound = 5,
        DependenciesNotResolved = 6,
        NullCredential = 7,
        InternalError = 8,
        CantSaveWithouthLoadingFirst = 9,
        NotImplemented = 10,
        GameCenterNotEnabledOnPC = 11,
        Forbidden = 12,
        CantResetWithouthLoadingFirst = 13,
    }

    public bool Success { get; private set; } = success;
    public ECode errorCode { get; private set; } = errorCode;

    /// <summary>The name of the error code, for logs and for the texts shown to the player.</summary>
    public string ErrorCode => errorCode.ToString();

    public static OperationStatus Succeeded => new(true, ECode.None);

    public static OperationStatus Failed(ECode errorCode) => new(false, errorCode);

    public void SetStatus(bool success, ECode errorCode)
    {
        Success = success;
        this.errorCode = errorCode;
    }
}
