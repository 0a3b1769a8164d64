namespace Hufu.LocalServer.Net;

/// <summary>Refuses a request with a result code. All changes made by the request are undone.</summary>
internal sealed class Refusal(ErrorCode code) : Exception(code.ToString())
{
    public ErrorCode Code { get; } = code;

    /// <summary>Refuses with the code if the condition is false.</summary>
    public static void Unless(bool condition, ErrorCode code)
    {
        if (!condition)
            throw new Refusal(code);
    }
}
