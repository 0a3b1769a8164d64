using Google.Protobuf;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Account;

/// <summary>Connection of a client to the game server.</summary>
internal sealed class GameConnection(Realm realm, Peer peer) : Connection(realm, peer)
{
    /// <summary>
    /// Maximum number of messages that are held back for a client while it is loading. If there are more, the client is disconnected, because the
    /// messages would use too much memory.
    /// </summary>
    private const int MostHeld = 10_000;

    private readonly List<Outgoing> held = [];
    private Stage stage;

    private enum Stage
    {
        /// <summary>
        /// The client has asked to enter the game and waits for the reply. Other messages to the client are dropped, because the reply contains all
        /// data.
        /// </summary>
        Entering,

        /// <summary>The client is loading and can't process messages yet. Pushes are kept until it is ready.</summary>
        Loading,

        Listening,
    }

    /// <summary>The player on this connection; null before they have entered the game.</summary>
    public Player? Player { get; private set; }

    /// <summary>Name of the player's account.</summary>
    public string? Account { get; set; }

    /// <summary>Connects the player. If the same player is already connected with another client, that client is disconnected.</summary>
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
        // The first game request shows that the client has finished loading. Send the pushes that were held back until now.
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
