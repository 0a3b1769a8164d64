using Google.Protobuf;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Account;

/// <summary>A client at the game server.</summary>
internal sealed class GameConnection(Realm realm, Peer peer) : Connection(realm, peer)
{
    private Player? player;
    private bool isListening;

    /// <summary>Takes the player in, and sends away whoever plays him elsewhere.</summary>
    public void Enter(Player entering)
    {
        if (player != null && player != entering)
            player.Connection = null;
        if (entering.Connection is { } other && other != this)
            other.Kick();
        player = entering;
        player.Connection = this;
        isListening = false;
    }

    public void Kick()
    {
        if (player != null)
            player.Connection = null;
        player = null;
        Send(MessageId.SCKickPlayer, null);
    }

    /// <summary>Tells the client something it didn't ask for, once it has the world to put it into.</summary>
    public void Push(MessageId type, IMessage? body)
    {
        if (isListening)
            Send(type, body);
    }

    protected override IMessage? Answer(Frame request)
    {
        if (AnswerTable<GameConnection>.Knows(request.Type))
            return AnswerTable<GameConnection>.Answer(this, request);
        if (!AnswerTable<Player>.Knows(request.Type))
            throw new NoAnswerException();
        // Until the client has loaded its tables and made its models, it asks for nothing else.
        isListening = true;
        return AnswerTable<Player>.Answer(player ?? throw new Refusal(ErrorCode.PleaseLoginFirst), request);
    }

    public override void PushChanges()
    {
        if (isListening)
            player?.PushChanges();
    }

    protected override void End()
    {
        if (player != null)
            player.Connection = null;
    }
}
