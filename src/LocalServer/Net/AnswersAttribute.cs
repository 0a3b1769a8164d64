namespace Hufu.LocalServer.Net;

/// <summary>
/// Marks the static method that answers a request. The method's parameters are the sender and the request's body, if there is one. The return value
/// is the reply; a void method sends none. Throw a <see cref="Refusal"/> to send an error code.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
internal sealed class AnswersAttribute(MessageId request) : MarkAttribute
{
    public MessageId Request { get; } = request;

    /// <summary>Set this to true for a void method if the client waits for a reply. The server then sends a reply without a body.</summary>
    public bool IsAwaited { get; init; }
}
