using Google.Protobuf;
using Hufu.Game.Net;

namespace Hufu.Tests.Shared;

/// <summary>Nonsense from a server that still keeps the link: bodies by chance that can be decoded.</summary>
public static class Noise
{
    private const int Tries = 20;

    public static byte[] BodyFor(MessageId type, Random random)
    {
        NetHelper.sGetMessageParserByType(type, out var parser, out _);
        for (var i = 0; i < Tries; i++)
        {
            var body = new byte[random.Next(1, 200 >> (i / 3))];
            random.NextBytes(body);
            try
            {
                parser?.ParseFrom(body);
                return body;
            }
            catch (InvalidProtocolBufferException)
            {
                // A shorter one has better chances.
            }
        }

        return [];
    }
}
