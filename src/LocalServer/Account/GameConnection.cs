using Google.Protobuf;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Account;

/// <summary>Connection of a client to the game server.</summary>
internal sealed class GameConnection(Realm realm, Peer peer) : Connection(realm, peer)
{
    /// <summary>Limits the memory used for a client that never finishes loading: it is disconnected at this number of held messages.</summary>
    private const int MostHeld = 10_000;

    private readonly List<Outgoing> held = [];
    private Stage stage;

    private enum Stage
    {
        /// <summary>Pushes are dropped, because the reply to the enter request will contain everything.</summary>
        Entering,

        /// <summary>Pushes are held back until the client has created the models that receive them.</summary>
        Loading,

        Listening,
    }

    /// <summary>The player on this connection; null before they have entered the game.</summary>
    public Player? Player { get; private set; }

    /// <summary>Name of the player's account.</summary>
    public string? Account { get; set; }

    /// <summary>Connects the player, and disconnects any other client that plays the same ruler.</summary>
    public void Enter(Player entering)
    {
        Leave();
        entering.Connection?.Kick();
        Player = entering;
        stage = Stage.Entering;
        entering.Connection = this;
    }

    public void Kick()
    {
        Leave();
        Send(new Outgoing(MessageId.SCKickPlayer, [], PushTurn.AfterRecords));
    }

    public override void Deliver(Outgoing message)
    {
        if (message.Turn == PushTurn.Reply || stage == Stage.Listening)
            Send(message);
        else if (stage == Stage.Loading)
            held.Add(message);
        if (stage == Stage.Entering && message.Turn == PushTurn.Reply)
            stage = Stage.Loading;
        if (held.Count > MostHeld)
            Kick();
    }

    protected override IMessage? Answer(Frame request)
    {
        if (AnswerTable<GameConnection>.Knows(request.Type))
            return AnswerTable<GameConnection>.Answer(this, request);
        if (!AnswerTable<Player>.Knows(request.Type))
            throw new NoAnswerException();
        // Clients send requests for their player only after they have finished loading.
        stage = Stage.Listening;
        held.ForEach(Send);
        held.Clear();
        return AnswerTable<Player>.Answer(Player ?? throw new Refusal(ErrorCode.PleaseLoginFirst), request);
    }

    protected override void End()
    {
        var gone = Player;
        Leave();
        if (gone != null)
            Realm.Transactions.RunIfOpen(() => gone.Report(new Departed()));
    }

    private void Leave()
    {
        Player?.Connection = null;
        Player = null;
        held.Clear();
    }
}
