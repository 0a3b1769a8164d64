using Google.Protobuf;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Account;

/// <summary>A client at the game server.</summary>
internal sealed class GameConnection(Realm realm, Peer peer) : Connection(realm, peer)
{
    /// <summary>A client that never gets ready must not fill the memory: it is sent away.</summary>
    private const int MostHeld = 10_000;

    private readonly List<Outgoing> held = [];
    private Stage stage;

    private enum Stage
    {
        /// <summary>The reply to the entry will hold everything, so pushes are dropped.</summary>
        Entering,

        /// <summary>The client has no models yet to put pushes into, so they are held back.</summary>
        Loading,

        Listening,
    }

    /// <summary>Who is played here; null before somebody has come in.</summary>
    public Player? Player { get; private set; }

    /// <summary>The name of the account that he belongs to.</summary>
    public string? Account { get; set; }

    /// <summary>Takes the player in, and sends away whoever plays him elsewhere.</summary>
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
        // Until the client has loaded its tables and made its models, it asks for nothing else.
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
