using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;

namespace Hufu.Game.Ui;

/// <summary>The requests that the player has to wait for. The waiting page closes after the last reply, or when the connection is lost.</summary>
public static class OpenQuestions
{
    /// <summary>Seconds after which the waiting page closes, and the player can send the request again.</summary>
    public const float LongestWait = 10;

    private static readonly List<(object Question, double Until)> open = [];

    static OpenQuestions() => NetManager.Instance.CallsDropped += Forget;

    internal static bool Contains(object question) => open.Exists(entry => entry.Until > Time.RealNow && entry.Question.Equals(question));

    /// <summary>Sends a request and shows the waiting page. An error in the reply is shown to the player before the reply is passed on.</summary>
    public static void Send(object question, Action<Action<NetMessage>> send, Action<NetMessage> replied, bool showsError = true)
    {
        var entry = (question, Time.RealNow + LongestWait);
        open.Add(entry);
        MenuHelper.ShowWaiting();
        send(reply =>
        {
            open.Remove(entry);
            open.RemoveAll(static other => other.Until <= Time.RealNow);
            if (open.Count == 0)
                MenuHelper.HideWaiting();
            if (showsError)
                Util.CheckError(reply);
            replied(reply);
        });
    }

    private static void Forget()
    {
        if (open.Count > 0 && MenuManager.Existing != null)
            MenuHelper.HideWaiting();
        open.Clear();
    }
}
