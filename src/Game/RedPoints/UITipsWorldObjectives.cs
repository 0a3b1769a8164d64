using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.RedPoints;

/// <summary>
/// When a country completes a stage of its development, its players can take an award. This class finds the awards that the player hasn't taken yet.
/// </summary>
public sealed class UITipsWorldObjectives
{
    /// <summary>
    /// The awards that the player can take now. Each bit stands for a stage of the country's development: bit 3 is set if the player can take the
    /// award for stage 3.
    /// </summary>
    public long UITipsWorldObjectivesResult { get; private set; }

    /// <summary>The last stage that the player's country has completed.</summary>
    public int Stage { get; private set; }

    /// <summary>
    /// Asks the server which stages of development the player's country has completed. Then finds the awards that the player can take now, and
    /// notifies the pages. If the request fails, the pages aren't notified and <paramref name="cb"/> isn't called.
    /// </summary>
    /// <param name="cb">Receives the awards as bits: bit i is set if the player can take the award for stage i.</param>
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
