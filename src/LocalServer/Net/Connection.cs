using Google.Protobuf;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Net;

/// <summary>A client's conversation with one of the servers: takes its requests one after another and sends the answers.</summary>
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

    /// <summary>Puts a message on the wire; what it tells of is in the file by now.</summary>
    public virtual void Deliver(Outgoing message) => Send(message);

    protected void Send(Outgoing message) => peer.Send(Frame.Write(message, ++sequence));

    /// <summary>Finds the reply, or null where none is sent; a request that has no answer throws a <see cref="NoAnswerException"/>.</summary>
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
            // The player has been told about the file, or the servers are stopping.
            return ErrorCode.DataError;
        }
        catch (Exception fault)
        {
            Realm.Log.Fault(request.Type.ToString(), fault);
            return ErrorCode.DataError;
        }
    }
}
