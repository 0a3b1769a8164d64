
namespace Hufu.Net.Tests;

/// <summary>A network frame as the server received it, with its body unscrambled.</summary>
public sealed record ReceivedFrame(MessageId Type, int Sequence, int Error, int Reserved, byte[] Body);
