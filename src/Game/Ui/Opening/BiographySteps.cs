using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.Net;

/// <summary>Reports how far the player has read.</summary>
public static class BiographySteps
{
    extension(NetHelper)
    {
        /// <summary>Reports a step of a hero's biography behind the waiting page, which the callback has to hide.</summary>
        public static void ReqBioStepDone(int heroClass, int chapterId, int stepId, Action<NetRpc>? callback)
        {
            MenuHelper.ShowWaiting();
            NetHelper.send(NetRpc.Create(MessageId.ReqBioStepDone, Util.reqBioStepDone(true, heroClass, chapterId, stepId), callback));
        }
    }
}
