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
        while (await Frame.Read(peer) is { } request)
        {
            lock (Realm.Gate)
                Take(request);
        }
        lock (Realm.Gate)
            End();
    }

    public void Send(MessageId type, IMessage? body, ErrorCode error = ErrorCode.NoError) =>
        peer.Send(Frame.Write(type, ++sequence, body, error));

    /// <summary>Finds the answer; a request that has none throws a <see cref="NoAnswerException"/>.</summary>
    protected abstract IMessage? Answer(Frame request);

    /// <summary>Tells whoever watches what the answer has changed, before the answer itself goes out.</summary>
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
        try
        {
            Refusal.Unless(Realm.Interference.Refusal(request.Type) == ErrorCode.NoError, Realm.Interference.Refusal(request.Type));
            var reply = Answer(request);
            PushChanges();
            if (reply != null)
                Send(request.Type, reply);
        }
        catch (Refusal refusal)
        {
            Send(request.Type, null, refusal.Code);
        }
        catch (InvalidProtocolBufferException)
        {
            Send(request.Type, null, ErrorCode.CliProtoIllegal);
        }
        catch (NoAnswerException)
        {
            Realm.Log.Unanswered(request.Type);
            Send(request.Type, null, ErrorCode.InvalidOperation);
        }
        catch (Exception fault)
        {
            Realm.Log.Fault(request.Type, fault);
            Send(request.Type, null, ErrorCode.DataError);
        }
    }
}
