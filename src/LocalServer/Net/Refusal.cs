namespace Hufu.LocalServer.Net;

/// <summary>Ends an answer with a result code: the client may not do what it asked for, and nothing has happened.</summary>
internal sealed class Refusal(ErrorCode code) : Exception(code.ToString())
{
    public ErrorCode Code { get; } = code;

    /// <summary>Refuses with the code unless the condition holds.</summary>
    public static void Unless(bool condition, ErrorCode code)
    {
        if (!condition)
            throw new Refusal(code);
    }
}
