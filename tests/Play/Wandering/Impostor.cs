using Google.Protobuf;
using Hufu.Game.Net;
using Hufu.Protocol;

namespace Hufu.Play.Tests;

/// <summary>
/// Replaces about one in three replies of the game servers with an error or a random body. Requests for entering the game are always answered
/// correctly.
/// </summary>
internal sealed class Impostor : IDisposable
{
    private static readonly MessageId[] wayIn = [MessageId.ReqThirdPartyLogin, MessageId.ReqServerList, MessageId.ReqCreateUser, MessageId.ReqOnlineInfo];

    private readonly PlayedGame game;
    private readonly Random chance;
    private readonly HostileBodies bodies;

    public Impostor(PlayedGame game, Random chance)
    {
        this.game = game;
        this.chance = chance;
        bodies = new HostileBodies(chance);
        NetManager.Instance.Arrived += Learn;
    }

    /// <summary>
    /// Whether some replies of the servers are replaced with wrong ones. The test then doesn't check the screen, because wrong replies can lead to a
    /// wrong picture.
    /// </summary>
    public bool IsLying
    {
        get => !game.LooksAtScreen;
        set
        {
            game.LooksAtScreen = !value;
            game.World.Interference.Impostor = value ? Answer : null;
        }
    }

    /// <summary>
    /// Returns whether an error in the log is the client's normal reaction to invalid data. Returns false for unexpected exceptions.
    /// </summary>
    public static bool IsComplaint(string fault) => !fault.Contains("Exception: ") || fault.Contains("Google.Protobuf.Json") || fault.Contains(nameof(MessageJson));

    public void Dispose()
    {
        IsLying = false;
        NetManager.Instance.Arrived -= Learn;
    }

    private void Learn(NetMessage message)
    {
        if (!IsLying && message.Data != null)
            bodies.Learn(message.Data);
    }

    private (ErrorCode Error, byte[] Body)? Answer(MessageId request) => chance.Next(6) switch
    {
        _ when wayIn.Contains(request) => null,
        0 => ((ErrorCode)chance.Next(1, 400), []),
        1 when ReplyBodies.Parsers.GetValueOrDefault(request) is { } parser =>
            (ErrorCode.NoError, bodies.Make(parser.ParseFrom(ByteString.Empty).Descriptor).ToByteArray()),
        _ => null,
    };
}
