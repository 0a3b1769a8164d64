using Google.Protobuf;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Protocol;

namespace Hufu.Game.Core;

/// <summary>Questions of those who are no page.</summary>
public static class WaitingQuestions
{
    extension(Util)
    {
        /// <summary>
        /// Sends a request and shows that the game waits. The callback comes only with an answer that is no error, and to everybody who
        /// asks the same at once. Pages use <see cref="Asking"/>, which sends a question only once and knows when they have closed.
        /// </summary>
        public static void AskWhileWaiting(MessageId type, IMessage? request, Action<NetMessage>? callBack) =>
            OpenQuestions.Send(new object(), done => NetHelper.send(NetRpc.Create(type, request, done)), answer =>
            {
                if (answer.Error == ErrorCode.NoError)
                    callBack?.Invoke(answer);
            });
    }
}
