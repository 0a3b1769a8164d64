using Google.Protobuf;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Protocol;

namespace Hufu.Game.Core;

/// <summary>Sends requests for callers outside of pages.</summary>
public static class WaitingQuestions
{
    extension(Util)
    {
        /// <summary>
        /// Sends a request and shows the waiting page. The callback is only called if the reply isn't an error. If several callers send the same
        /// request, each gets its own reply. Pages use <see cref="Asking"/> instead, which sends a request only once and ignores replies after the
        /// page has closed.
        /// </summary>
        public static void AskWhileWaiting(MessageId type, IMessage? request, Action<NetMessage>? callBack) =>
            OpenQuestions.Send(new object(), done => NetHelper.send(NetRpc.Create(type, request, done)), answer =>
            {
                if (answer.Error == ErrorCode.NoError)
                    callBack?.Invoke(answer);
            });
    }
}
