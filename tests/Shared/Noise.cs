using Google.Protobuf;
using Hufu.Game.Net;

namespace Hufu.Tests.Shared;

/// <summary>
/// Creates random message bodies for tests. All of them can be decoded, because the client closes the connection when it receives an invalid body.
/// </summary>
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
                // These bytes aren't a valid message, so try others. The maximum length is halved after every three tries, because short messages are
                // more likely to be valid.
            }
        }

        return [];
    }
}
