using Google.Protobuf;
using Hufu.LocalServer.Net;

namespace Hufu.LocalServer.Ground;

/// <summary>Collects the messages that a request causes, and sends them after the changes have been saved.</summary>
internal sealed class Outbox
{
    private readonly List<(Connection To, Outgoing Message)> drafts = [];
    private readonly List<(Connection To, Outgoing Message)> accepted = [];

    /// <summary>Place in the sending order for messages that don't specify one.</summary>
    public PushTurn UsualTurn { get; set; } = PushTurn.AfterRecords;

    public void Add(Connection to, MessageId type, IMessage? body, PushTurn? turn = null, ErrorCode error = ErrorCode.NoError) =>
        drafts.Add((to, new Outgoing(type, body?.ToByteArray() ?? [], turn ?? UsualTurn, error)));

    public void Accept()
    {
        accepted.AddRange(drafts.OrderBy(draft => draft.Message.Turn));
        drafts.Clear();
    }

    public void DropDrafts() => drafts.Clear();

    public void DropAll()
    {
        drafts.Clear();
        accepted.Clear();
    }

    public void Send()
    {
        foreach (var (to, message) in accepted)
            to.Deliver(message);
        accepted.Clear();
    }
}
