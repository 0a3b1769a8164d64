namespace Hufu.LocalServer.Net;

/// <summary>
/// A message that is waiting to be sent to a client. Its body is already encoded, so the message doesn't change if the original data changes later.
/// </summary>
internal readonly record struct Outgoing(MessageId Type, byte[] Body, PushTurn Turn, ErrorCode Error = ErrorCode.NoError);
