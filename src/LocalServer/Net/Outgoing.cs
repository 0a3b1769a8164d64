namespace Hufu.LocalServer.Net;

/// <summary>A message for a client. Its body is encoded when it is pushed, so later changes don't affect it.</summary>
internal readonly record struct Outgoing(MessageId Type, byte[] Body, PushTurn Turn, ErrorCode Error = ErrorCode.NoError);
