using Google.Protobuf;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;
using Onlineproto;

/// <summary>
/// Measures how long it takes to write and read the largest message, without using a socket. This is the message that the server sends when a player
/// enters the game.
/// </summary>
internal static class LargestMessage
{
    private const int Tries = 300;

    /// <summary>
    /// Returns the time for writing and reading the whole message, divided by the time for its body alone. For example, 1.5 means that the network
    /// format makes writing and reading take 1.5 times as long.
    /// </summary>
    public static double Measure()
    {
        var message = NetMessage.Create(MessageId.ReqEnterGame, Fill());
        var body = message.Data.ToByteArray();
        var frame = new byte[FrameHeader.Size + body.Length];
        new FrameHeader(frame.Length, 1, message.Type, ErrorCode.NoError).Write(frame);
        body.CopyTo(frame, FrameHeader.Size);

        var writer = new FrameWriter();
        var reader = new FrameReader();
        var plain = Bench.Best(
            () =>
            {
                message.Data!.WriteTo(body.AsSpan(0, message.DataSize));
                sc_enter_srv.Parser.ParseFrom(body);
            },
            Tries,
            between: GC.Collect);
        var framed = Bench.Best(
            () =>
            {
                writer.Write(message, 1);
                Read(reader, frame);
            },
            Tries,
            between: GC.Collect);
        Console.WriteLine($"A message of {body.Length} bytes: {framed.Milliseconds:F2} ms through frames, {plain.Milliseconds:F2} ms without");
        return framed.Milliseconds / plain.Milliseconds;
    }

    private static void Read(FrameReader reader, ReadOnlySpan<byte> frame)
    {
        while (frame.Length > 0)
        {
            var part = frame[..Math.Min(frame.Length, reader.Free.Length)];
            part.CopyTo(reader.Free.Span);
            reader.Received(part.Length);
            frame = frame[part.Length..];
            if (reader.TryRead(out _, out var body))
                sc_enter_srv.Parser.ParseFrom(body);
        }
    }

    private static sc_enter_srv Fill() => new()
    {
        PlayerData = new PlayerData { Id = 1, Level = 30 },
        Heroes = new HeroAck { Heros = { Enumerable.Range(1, 200).Select(i => new HeroInfo { Udid = (ulong)i << 32, Id = (uint)i, Level = 30, Exp = 90_000 }) } },
        Items = new ItemAck { Items = { Enumerable.Range(1, 1000).Select(i => new ItemInfo { Uid = (ulong)i << 32, Id = (uint)i * 100, Num = 500 }) } },
    };
}
