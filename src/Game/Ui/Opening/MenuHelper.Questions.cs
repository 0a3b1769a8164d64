using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;

namespace Hufu.Game.Ui;

/// <content>
/// Questions whose answers the player's model hands out to everybody who listens. One waits at a time; an error ends it, for what
/// comes later is the answer to somebody else.
/// </content>
public static partial class MenuHelper
{
    private static Action? forgetQuestion;

    /// <summary>Keeps the player waiting until a model tells what was asked for; the caller sends the request.</summary>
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

    /// <summary>Sends a request, and keeps the player waiting until the model has taken in the answer.</summary>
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

    /// <param name="type">The type of the answer.</param>
    /// <param name="leave">Stops listening to the model.</param>
    /// <param name="refused">Called when the answer is an error.</param>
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
