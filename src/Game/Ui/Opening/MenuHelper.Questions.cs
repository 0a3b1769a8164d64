using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;

namespace Hufu.Game.Ui;

/// <content>Requests whose replies arrive through events of the models. Only one can be pending at a time. An error ends it, because later events
/// belong to other requests.</content>
public static partial class MenuHelper
{
    private static Action? forgetQuestion;

    /// <summary>Shows the waiting page until a model reports the requested data. The caller sends the request.</summary>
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

    /// <summary>Sends a request, and shows the waiting page until the model has processed the reply.</summary>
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

    /// <param name="type">The type of the reply.</param>
    /// <param name="leave">Unsubscribes from the model.</param>
    /// <param name="refused">Called if the reply is an error.</param>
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
