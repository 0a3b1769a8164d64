using NetMsg;

namespace Hufu.Game.Core;

/// <summary>Requests about world wars that any page can send.</summary>
public static class WarQuestions
{
    extension(Util)
    {
        /// <summary>Requests the details of a world war.</summary>
        public static void GetWorldWarDataByUid(ulong uid, Action<WorldWarInfoAck> callBack) =>
            Util.AskWhileWaiting(MessageId.ReqWorldWarInfo, new ReqWorldWarInfo { WorldWarId = uid }, answer =>
                callBack(answer.GetData<WorldWarInfoAck>()!));
    }
}
