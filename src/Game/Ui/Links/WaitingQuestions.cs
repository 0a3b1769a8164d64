using Google.Protobuf;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Protocol;

namespace Hufu.Game.Core;

public static class WaitingQuestions
{
    extension(Util)
    {
        /// <summary>
        /// Sends a request, and shows the waiting page until the reply arrives. <paramref name="callBack"/> is only called if the reply isn't an
        /// error. Pages use <see cref="Asking"/> instead, which doesn't send the same request twice and ignores replies after the page has closed.
        /// </summary>
        public static void AskWhileWaiting(MessageId type, IMessage? request, Action<NetMessage>? callBack) =>
            OpenQuestions.Send(new object(), done => NetHelper.send(NetRpc.Create(type, request, done)), answer =>
            {
                if (answer.Error == ErrorCode.NoError)
                    callBack?.Invoke(answer);
            });
    }
}
