using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Protocol;

namespace Hufu.Game.Ui;

/// <summary>
/// Sends requests from pages. A page only receives the reply if it is still open. To receive a reply in any case, call
/// <c>MenuManager.Instance.Ask</c>.
/// </summary>
public static class Asking
{
    extension(Component asker)
    {
        public void Ask<TReply>(MessageId type, IMessage? request, Action<TReply> use, Action<ErrorCode>? refused = null)
            where TReply : class, IMessage, new() =>
            Send(asker, (type, request), done => NetHelper.send(NetRpc.Create(type, request, done)), Body(use), refused);

        /// <summary>Sends a request whose reply contains no data.</summary>
        /// <param name="then">Called after a successful reply, if the page is still open.</param>
        /// <param name="told">Called after a successful reply, even if the page has closed. Runs before the callback <paramref name="then"/>.</param>
        public void Ask(MessageId type, IMessage? request, Action? then = null, Action<ErrorCode>? refused = null, Action? told = null) =>
            Send(asker, (type, request), done => NetHelper.send(NetRpc.Create(type, request, done)), _ => then?.Invoke(), refused, told: told);

        /// <summary>Sends a request without showing errors to the player. The page handles them in <paramref name="refused"/>.</summary>
        public void AskWithoutErrorBox<TReply>(MessageId type, IMessage? request, Action<TReply> use, Action<ErrorCode> refused)
            where TReply : class, IMessage, new() =>
            Send(asker, (type, request), done => NetHelper.send(NetRpc.Create(type, request, done)), Body(use), refused, showsError: false);

        /// <summary>Sends a request with a method of <see cref="NetHelper"/>.</summary>
        /// <param name="request">Calls the method. Receives a callback, and must pass this callback to the method, for example <c>done =>
        /// NetHelper.reqUseItem(uid, 1, done)</c>.</param>
        /// <param name="use">Called with the data of a successful reply, if the page is still open.</param>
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
