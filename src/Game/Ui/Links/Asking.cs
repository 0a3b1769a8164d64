using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Protocol;

namespace Hufu.Game.Ui;

/// <summary>
/// The one way for a page or a piece of it to ask the server. The waiting page is up until the reply, an error is shown and goes to
/// <c>refused</c>, the same question is not sent again meanwhile, and nothing but <c>told</c> is called back once the page has closed.
/// Where all that follows concerns more than the page, <see cref="MenuManager"/> asks in its place.
/// </summary>
public static class Asking
{
    /// <param name="asker">The page, or any component on it or in the world.</param>
    extension(Component asker)
    {
        public void Ask<TReply>(MessageId type, IMessage? request, Action<TReply> use, Action<ErrorCode>? refused = null)
            where TReply : class, IMessage, new() =>
            Send(asker, (type, request), done => NetHelper.send(NetRpc.Create(type, request, done)), Body(use), refused);

        /// <param name="told">What the reply means to others than the page: it comes first, and also when the player has left.</param>
        public void Ask(MessageId type, IMessage? request, Action? then = null, Action<ErrorCode>? refused = null, Action? told = null) =>
            Send(asker, (type, request), done => NetHelper.send(NetRpc.Create(type, request, done)), _ => then?.Invoke(), refused, told: told);

        /// <summary>For a page that tells of an error in its own way.</summary>
        public void AskWithoutErrorBox<TReply>(MessageId type, IMessage? request, Action<TReply> use, Action<ErrorCode> refused)
            where TReply : class, IMessage, new() =>
            Send(asker, (type, request), done => NetHelper.send(NetRpc.Create(type, request, done)), Body(use), refused, showsError: false);

        /// <summary>With a request function: <c>this.Ask(done => NetHelper.reqUseItem(uid, 1, done), (UseItemAck reply) => ...)</c>.</summary>
        public void Ask<TReply>(Action<Action<NetRpc>> request, Action<TReply> use, Action<ErrorCode>? refused = null)
            where TReply : class, IMessage, new() =>
            Send(asker, request.Method, done => request(call => done(call.Response!)), Body(use), refused);

        public void Ask(Action<Action<NetRpc>> request, Action? then = null, Action<ErrorCode>? refused = null) =>
            Send(asker, request.Method, done => request(call => done(call.Response!)), _ => then?.Invoke(), refused);

        public void Ask<TReply>(Action<Action<NetMessage>> request, Action<TReply> use, Action<ErrorCode>? refused = null)
            where TReply : class, IMessage, new() => Send(asker, request.Method, request, Body(use), refused);

        public void Ask(Action<Action<NetMessage>> request, Action? then = null, Action<ErrorCode>? refused = null) =>
            Send(asker, request.Method, request, _ => then?.Invoke(), refused);
    }

    private static Action<NetMessage> Body<TReply>(Action<TReply> use)
        where TReply : class, IMessage, new() => reply => use(reply.GetData<TReply>() ?? new TReply());

    private static void Send(
        Component asker, object question, Action<Action<NetMessage>> send, Action<NetMessage> use, Action<ErrorCode>? refused,
        bool showsError = true, Action? told = null)
    {
        var page = asker.Node.GetInParents<MenuPanel>();
        var visit = page?.Visit;
        if (OpenQuestions.Contains((asker, visit, question)))
            return;
        OpenQuestions.Send((asker, visit, question), send, reply =>
        {
            if (reply.Error == ErrorCode.NoError)
                told?.Invoke();
            if (asker.IsDestroyed || page?.Visit != visit)
                return;
            if (reply.Error == ErrorCode.NoError)
                use(reply);
            else
                refused?.Invoke(reply.Error);
        }, showsError);
    }
}
