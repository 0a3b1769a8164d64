using Google.Protobuf;
using Hufu.Game.Net;

namespace Hufu.Tests.Shared;

/// <summary>Makes random message bodies that can be decoded, so that the client doesn't close the connection.</summary>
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
                // Try again. Bodies get shorter with each try, because short ones are more likely to be valid.
            }
        }

        return [];
    }
}
