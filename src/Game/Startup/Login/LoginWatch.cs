using System.Diagnostics;
using Hufu.Engine;
using Hufu.Game.Net;

namespace Hufu.Game.Startup;

/// <summary>Detects if a server doesn't answer a request during the login.</summary>
public sealed class LoginWatch : Component
{
    private static readonly HashSet<MessageId> questions =
    [
        MessageId.ReqThirdPartyLogin, MessageId.ReqServerList, MessageId.ReqCreateUser, MessageId.ReqOnlineInfo, MessageId.ReqEnterGame,
        MessageId.CSCheckNewGuideType, MessageId.CSGetUserAttr, MessageId.CSLoginSignReq, MessageId.CSInheritAccount,
    ];

    private readonly Dictionary<MessageId, long> askedAt = [];

    public event Action? GaveUp;

    /// <summary>
    /// How long to wait for a server's answer during the login. This is real time, so a paused game or a slow frame rate doesn't extend it.
    /// </summary>
    public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(20);

    protected override void OnEnable()
    {
        NetManager.Instance.Sending += NoteQuestion;
        NetManager.Instance.Arrived += NoteAnswer;
        NetManager.Instance.CallsDropped += askedAt.Clear;
    }

    protected override void OnDisable()
    {
        NetManager.Instance.Sending -= NoteQuestion;
        NetManager.Instance.Arrived -= NoteAnswer;
        NetManager.Instance.CallsDropped -= askedAt.Clear;
    }

    protected override void OnUpdate()
    {
        foreach (var (question, moment) in askedAt)
        {
            if (Stopwatch.GetElapsedTime(moment) <= Patience)
                continue;
            Log.Warning($"{question} was never answered.");
            askedAt.Clear();
            GaveUp?.Invoke();
            return;
        }
    }

    private void NoteQuestion(NetMessage message)
    {
        if (questions.Contains(message.Type))
            askedAt[message.Type] = Stopwatch.GetTimestamp();
    }

    private void NoteAnswer(NetMessage message) => askedAt.Remove(message.Type);
}
