namespace Hufu.LocalServer.Net;

/// <summary>Exception that refuses a request with a result code. All changes made by the request are undone.</summary>
internal sealed class Refusal(ErrorCode code) : Exception(code.ToString())
{
    public ErrorCode Code { get; } = code;

    /// <summary>Refuses the request with this code if the condition is false.</summary>
    public static void Unless(bool condition, ErrorCode code)
    {
        if (!condition)
            throw new Refusal(code);
    }
}
