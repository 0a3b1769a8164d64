namespace Hufu.LocalServer.Net;

/// <summary>A message for a client, with its body as it was when it was pushed.</summary>
internal readonly record struct Outgoing(MessageId Type, byte[] Body, PushTurn Turn, ErrorCode Error = ErrorCode.NoError);
