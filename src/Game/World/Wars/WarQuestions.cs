using NetMsg;

namespace Hufu.Game.Core;

/// <summary>Sends requests about wars for any page.</summary>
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
