using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;

namespace Hufu.Game.Ui;

/// <content>Requests data from the server, and shows the waiting page until the data has arrived. Only the latest request counts: if a new request
/// begins, the callbacks of the previous one are never called.</content>
public static partial class MenuHelper
{
    private static Action? forgetQuestion;

    /// <summary>Shows the waiting page until an event reports the requested data. Call this just before sending the request.</summary>
    /// <param name="type">Type of the reply. If the reply is an error, the waiting ends.</param>
    /// <param name="notice">The event that reports the data.</param>
    /// <param name="isAnswer">Returns whether the event is about the requested data.</param>
    public static void AwaitModel<TTold>(
        MessageId type, Notice<TTold> notice, Predicate<TTold> isAnswer, Action<TTold> use, Action? refused = null)
    {
        BeginQuestion(type, () => notice.Remove(Take), refused);
        notice.Add(Take);

        void Take(TTold told)
        {
            if (!isAnswer(told))
                return;
            EndQuestion();
            use(told);
        }
    }

    /// <summary>Sends a request to the server, and shows the waiting page until the reply has arrived.</summary>
    /// <param name="type">Type of the reply.</param>
    /// <param name="taken">The event that reports the data from the reply.</param>
    /// <param name="send">Sends the request.</param>
    /// <param name="then">Called after the reply. Not called if the reply is an error.</param>
    public static void Fetch(MessageId type, Notice taken, Action send, Action then)
    {
        BeginQuestion(type, () => taken.Remove(GoOn));
        taken.Add(GoOn);
        send();

        void GoOn()
        {
            EndQuestion();
            then();
        }
    }

    public static void FetchShop(int shopId, Action then) =>
        Fetch(MessageId.ReqShopItem, Player.OnShopChanged, () => NetHelper.reqShopItem(shopId), then);

    /// <summary>
    /// Shows the waiting page during a request to the server. The page closes when <see cref="EndQuestion"/> is called or when the server replies
    /// with an error.
    /// </summary>
    /// <param name="type">Type of the server's reply.</param>
    /// <param name="leave">Removes the caller's event handler. Called when the waiting ends.</param>
    /// <param name="refused">Called if the server replies with an error.</param>
    private static void BeginQuestion(MessageId type, Action leave, Action? refused = null)
    {
        forgetQuestion?.Invoke();
        forgetQuestion = Forget;
        NetManager.Instance.Handled += EndAfterError;
        NetManager.Instance.CallsDropped += Forget;
        ShowWaiting();

        void Forget()
        {
            forgetQuestion = null;
            NetManager.Instance.Handled -= EndAfterError;
            NetManager.Instance.CallsDropped -= Forget;
            leave();
        }

        void EndAfterError(NetMessage message)
        {
            if (message.Type != type || message.Error == ErrorCode.NoError)
                return;
            EndQuestion();
            refused?.Invoke();
        }
    }

    private static void EndQuestion()
    {
        forgetQuestion?.Invoke();
        HideWaiting();
    }
}
