
namespace Hufu.Net.Tests;

/// <summary>A frame as the server saw it, its body readable again.</summary>
public sealed record ReceivedFrame(MessageId Type, int Sequence, int Error, int Reserved, byte[] Body);
