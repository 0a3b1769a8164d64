using Type = NetMsg.MessageType.Type;

namespace Hufu.Net.Tests;

/// <summary>A frame as the server saw it, its body readable again.</summary>
public sealed record ReceivedFrame(Type Type, int Sequence, int Error, int Reserved, byte[] Body);
