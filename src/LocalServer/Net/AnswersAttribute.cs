namespace Hufu.LocalServer.Net;

/// <summary>
/// Marks the static method that answers a request. Its parameters are the sender and, if the request has one, the body. The return value is the
/// reply. A void method sends no reply, and a <see cref="Refusal"/> is sent as a result code.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
internal sealed class AnswersAttribute(MessageId request) : MarkAttribute
{
    public MessageId Request { get; } = request;

    /// <summary>Whether a void method still sends a reply without a body, because the client waits for one.</summary>
    public bool IsAwaited { get; init; }
}
