using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.RedPoints;

/// <summary>Awards for what the player's force has achieved in the world.</summary>
public sealed class UITipsWorldObjectives
{
    /// <summary>Bit i is set when the award of objective i can be taken.</summary>
    public long UITipsWorldObjectivesResult { get; private set; }

    /// <summary>The last stage that the force has finished, as it was last told.</summary>
    public int Stage { get; private set; }

    /// <summary>Asks the server how far the world has come, and then tells the awards to the pages and the caller, unless it fails.</summary>
    public void WorldObjectiveTips(Action<int>? cb = null)
    {
        UITipsWorldObjectivesResult = 0;
        NetHelper.send(NetRpc.Create(MessageId.CSGetTheWorldTrendStage, null, (NetMessage answer) =>
        {
            if (Util.CheckError(answer) != ErrorCode.NoError)
                return;
            Stage = TheWorldTrendHelper.StageOf(answer.GetData<SCGetTheWorldTrendStage>() ?? new SCGetTheWorldTrendStage());
            UITipsWorldObjectivesResult = AwardsAt(Stage);
            MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_WORLD_OBJ_SEL_TIPS);
            cb?.Invoke((int)UITipsWorldObjectivesResult);
        }));
    }

    private static long AwardsAt(int stage)
    {
        var awards = 0L;
        foreach (var row in TheWorldTrendTrendTable.Instance)
        {
            if (row.ForceID == Player.ForceId
                && row.NormalAwardID != 0
                && row.ID <= stage
                && Player.PlayerAttributeData.GetUserAttrValue(row.NormalAwardFlag) == 0)
            {
                awards |= 1L << row.ID;
            }
        }

        return awards;
    }
}
