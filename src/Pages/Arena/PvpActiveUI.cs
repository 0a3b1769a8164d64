/*
 * Lists the stages of the activity table, one row each, and heads them with the player's points
 * out of those of the last stage.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Arena;

/// <summary>The stages of today's arena activity with their awards. Claimed ones are marked.</summary>
public sealed class PvpActiveUI : ArenaPanel
{
    public Label ActiveValue;

    public void InitPanel()
    {
        var stages = PvpActiveAwardTable.Instance;
        ActiveValue.Text = Util.Fill("LOC_UI_PVP_ACTIVE_AWARD_2", Player.PvpActive, stages.row(stages.NumRows - 1).Active);
        Open<PvpAwardEntry>(stages.NumRows, (row, i) =>
        {
            var stage = stages.row(i);
            row.InitData(Util.Fill("LOC_UI_PVP_ACTIVE_VALUE", stage.Active), stage.AwardID);
            // Compares with the claimed stage, not the current points: at 20, stages 10 and 20 get
            // PVP_Get.
            row.Tag.SpriteName = Player.PvpActiveAward < stage.Active ? "PVP_NotReach" : "PVP_Get";
        });
    }
}
