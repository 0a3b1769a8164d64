namespace Hufu.Protocol;

/// <summary>Names result codes for people and for the log.</summary>
public static class ErrorCodeExtensions
{
    /// <summary>
    /// The name that texts and log lines show: the generated enumeration's, which writes runs of capitals as one word
    /// ("DbprotoIllegal"), or the number of a code that has no name.
    /// </summary>
    public static string DisplayName(this ErrorCode code) => ((ErrCode.ErrorCode)code).ToString();
}
