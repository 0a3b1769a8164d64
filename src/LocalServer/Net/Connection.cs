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
                lock (Realm.Gate)
                    Take(request);
            }
        }
        finally
        {
            lock (Realm.Gate)
                End();
        }
    }

    public void Send(MessageId type, IMessage? body, ErrorCode error = ErrorCode.NoError) =>
        peer.Send(Frame.Write(type, ++sequence, body, error));

    /// <summary>Finds the answer; a request that has none throws a <see cref="NoAnswerException"/>.</summary>
    protected abstract IMessage? Answer(Frame request);

    /// <summary>Tells the client what the answer has changed, before the answer itself goes out.</summary>
    public virtual void PushChanges()
    {
    }

    protected virtual void End()
    {
    }

    private void Take(Frame request)
    {
        if (Realm.Interference.IsSilent(request.Type))
            return;
        var (reply, error) = Decide(request);
        // A refusal should have changed nothing. If it did all the same, the client had better know.
        PushChanges();
        if (reply != null || error != ErrorCode.NoError)
            Send(request.Type, reply, error);
    }

    private (IMessage? Reply, ErrorCode Error) Decide(Frame request)
    {
        try
        {
            var ordered = Realm.Interference.Refusal(request.Type);
            return ordered == ErrorCode.NoError ? (Answer(request), ErrorCode.NoError) : (null, ordered);
        }
        catch (Refusal refusal)
        {
            return (null, refusal.Code);
        }
        catch (InvalidProtocolBufferException)
        {
            return (null, ErrorCode.CliProtoIllegal);
        }
        catch (NoAnswerException)
        {
            Realm.Log.Unanswered(request.Type);
            return (null, ErrorCode.InvalidOperation);
        }
        catch (Exception fault)
        {
            Realm.Log.Fault(request.Type.ToString(), fault);
            return (null, ErrorCode.DataError);
        }
    }
}
