using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;

namespace Hufu.Game.Ui;

/// <summary>
/// Sends requests whose replies the player has to wait for. The waiting page closes when all replies have arrived or the connection is lost.
/// </summary>
public static class OpenQuestions
{
    /// <summary>
    /// Maximum number of seconds for which the player waits for a reply. After this time, the waiting page closes and the same request can be sent
    /// again.
    /// </summary>
    public const float LongestWait = 10;

    private static readonly List<(object Question, double Until)> open = [];

    static OpenQuestions() => NetManager.Instance.CallsDropped += Forget;

    internal static bool Contains(object question) => open.Exists(entry => entry.Until > Time.RealNow && entry.Question.Equals(question));

    /// <summary>Shows the waiting page and sends a request.</summary>
    /// <param name="question">Identifies the request, so that it isn't sent twice.</param>
    /// <param name="send">Sends the request. This function receives a callback, and must pass the server's reply to it.</param>
    /// <param name="replied">Called with the reply, even if that is an error.</param>
    /// <param name="showsError">Whether to show an error to the player.</param>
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
