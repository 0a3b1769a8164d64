namespace Hufu.Protocol;

/// <summary>Provides the names of result codes for messages and logs.</summary>
public static class ErrorCodeExtensions
{
    /// <summary>Returns the name of a code for messages and logs, or its number if it has no name.</summary>
    public static string DisplayName(this ErrorCode code) => ((ErrCode.ErrorCode)code).ToString();
}
