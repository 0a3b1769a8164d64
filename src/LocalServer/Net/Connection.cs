using Google.Protobuf;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Net;

/// <summary>A client's connection to one of the servers. Handles its requests one after another and sends the replies.</summary>
internal abstract class Connection(Realm realm, Peer peer)
{
    private uint sequence;

    public Realm Realm { get; } = realm;

    public async Task Run()
    {
        try
        {
            while (await Frame.Read(peer) is { } request)
            {
                using (await Realm.Turns.Next())
                    Take(request);
            }
        }
        finally
        {
            using (Realm.Transactions.Between())
                End();
        }
    }

    /// <summary>
    /// Sends a message to the client. Overrides can hold back or drop messages while the client is loading. Don't call this method to report changes
    /// that haven't been saved yet. Add the message to <c>Realm.Outbox</c> instead, which sends it after the changes have been saved.
    /// </summary>
    public virtual void Deliver(Outgoing message) => Send(message);

    protected void Send(Outgoing message) => peer.Send(Frame.Write(message, ++sequence));

    /// <summary>
    /// Returns the reply to a request, or null if none is sent. Throws a <see cref="NoAnswerException"/> if the request has no handler.
    /// </summary>
    protected abstract IMessage? Answer(Frame request);

    protected virtual void End()
    {
    }

    private void Take(Frame request)
    {
        if (Realm.Interference.IsSilent(request.Type))
            return;
        if (Realm.Interference.Impostor?.Invoke(request.Type) is var (lie, body))
        {
            using (Realm.Transactions.Between())
                Deliver(new Outgoing(request.Type, body, PushTurn.Reply, lie));
            return;
        }

        var error = Realm.Interference.Refusal(request.Type);
        if (error == ErrorCode.NoError)
            error = Decide(request);
        if (error == ErrorCode.NoError)
            return;
        using (Realm.Transactions.Between())
            Deliver(new Outgoing(request.Type, [], PushTurn.Reply, error));
    }

    private ErrorCode Decide(Frame request)
    {
        try
        {
            Realm.Transactions.Run(() =>
            {
                if (Answer(request) is { } reply)
                    Realm.Outbox.Add(this, request.Type, reply, PushTurn.Reply);
            });
            return ErrorCode.NoError;
        }
        catch (Refusal refusal)
        {
            return refusal.Code;
        }
        catch (InvalidProtocolBufferException)
        {
            return ErrorCode.CliProtoIllegal;
        }
        catch (NoAnswerException)
        {
            Realm.Log.Unanswered(request.Type);
            return ErrorCode.InvalidOperation;
        }
        catch (Exception fault) when (fault is RealmFileException or ObjectDisposedException)
        {
            // Don't log these exceptions. The player has already been told about a RealmFileException. An ObjectDisposedException only means that the
            // servers are stopping.
            return ErrorCode.DataError;
        }
        catch (Exception fault)
        {
            Realm.Log.Fault(request.Type.ToString(), fault);
            return ErrorCode.DataError;
        }
    }
}
