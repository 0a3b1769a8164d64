namespace Hufu.LocalServer.Net;

/// <summary>
/// Marks the method that answers a request. It is static, takes who asked and, where the request has one, its body. What it
/// gives back is the reply; a method without a result answers nothing, and a <see cref="Refusal"/> goes back as a result code.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
internal sealed class AnswersAttribute(MessageId request) : MarkAttribute
{
    public MessageId Request { get; } = request;

    /// <summary>The method has no result, but the client waits for a reply: it gets one without a body.</summary>
    public bool IsAwaited { get; init; }
}
