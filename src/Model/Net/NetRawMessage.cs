using Hufu.Protocol;

namespace Hufu.Game.Net;

/// <summary>A message whose body isn't decoded, because Lua scripts decode it themselves.</summary>
public sealed class NetRawMessage(MessageId type, byte[]? rawData) : NetMessage(type, null, ErrorCode.NoError)
{
    public byte[]? RawData { get; } = rawData;

    public override int DataSize => RawData?.Length ?? 0;

    internal override void WriteBody(Span<byte> target) => RawData.CopyTo(target);
}
