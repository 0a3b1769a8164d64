using NetMsg;

namespace Hufu.Game.Core;

/// <summary>What is asked about world wars from anywhere.</summary>
public static class WarQuestions
{
    extension(Util)
    {
        /// <summary>Asks for the details of a world war.</summary>
        public static void GetWorldWarDataByUid(ulong uid, Action<WorldWarInfoAck> callBack) =>
            Util.AskWhileWaiting(MessageId.ReqWorldWarInfo, new ReqWorldWarInfo { WorldWarId = uid }, answer =>
                callBack(answer.GetData<WorldWarInfoAck>()!));
    }
}
