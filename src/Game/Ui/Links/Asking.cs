using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Protocol;

namespace Hufu.Game.Ui;

/// <summary>
/// Sends requests for pages and their parts; no page should do this in another way. The waiting page is shown until the reply arrives. An error is
/// shown and passed to <c>refused</c>. The same request isn't sent again in the meantime, and after the page has closed only <c>told</c> is called.
/// If the whole reply still matters after the page has closed, call <c>Ask</c> on <see cref="MenuManager"/> instead.
/// </summary>
public static class Asking
{
    /// <param name="asker">The page, or any component on it or in the world.</param>
    extension(Component asker)
    {
        public void Ask<TReply>(MessageId type, IMessage? request, Action<TReply> use, Action<ErrorCode>? refused = null)
            where TReply : class, IMessage, new() =>
            Send(asker, (type, request), done => NetHelper.send(NetRpc.Create(type, request, done)), Body(use), refused);

        /// <param name="told">Handles what the reply means outside of the page. It is called first, and even if the player has left the page.</param>
        public void Ask(MessageId type, IMessage? request, Action? then = null, Action<ErrorCode>? refused = null, Action? told = null) =>
            Send(asker, (type, request), done => NetHelper.send(NetRpc.Create(type, request, done)), _ => then?.Invoke(), refused, told: told);

        /// <summary>Sends a request from a page that shows errors in its own way.</summary>
        public void AskWithoutErrorBox<TReply>(MessageId type, IMessage? request, Action<TReply> use, Action<ErrorCode> refused)
            where TReply : class, IMessage, new() =>
            Send(asker, (type, request), done => NetHelper.send(NetRpc.Create(type, request, done)), Body(use), refused, showsError: false);

        /// <summary>
        /// Sends the request with a given function: <c>this.Ask(done => NetHelper.reqUseItem(uid, 1, done), (UseItemAck reply) => ...)</c>.
        /// </summary>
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
