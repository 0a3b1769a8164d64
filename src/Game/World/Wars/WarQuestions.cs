using NetMsg;

namespace Hufu.Game.Core;

/// <summary>Requests the details of wars from the server.</summary>
public static class WarQuestions
{
    extension(Util)
    {
        /// <summary>Requests the details of a war.</summary>
        public static void GetWorldWarDataByUid(ulong uid, Action<WorldWarInfoAck> callBack) =>
            Util.AskWhileWaiting(MessageId.ReqWorldWarInfo, new ReqWorldWarInfo { WorldWarId = uid }, answer =>
                callBack(answer.GetData<WorldWarInfoAck>()!));
    }
}
