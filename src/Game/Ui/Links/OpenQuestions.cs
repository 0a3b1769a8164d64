using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;

namespace Hufu.Game.Ui;

/// <summary>The requests for which the player is kept waiting. The waiting page goes with the last of them, or with the link.</summary>
public static class OpenQuestions
{
    /// <summary>After so many seconds the waiting page gives up, and the player may ask again.</summary>
    public const float LongestWait = 10;

    private static readonly List<(object Question, double Until)> open = [];

    static OpenQuestions() => NetManager.Instance.CallsDropped += Forget;

    internal static bool Contains(object question) => open.Exists(entry => entry.Until > Time.RealNow && entry.Question.Equals(question));

    /// <summary>Sends and waits. The reply is passed on after the player was told of its error, if it has one.</summary>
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
