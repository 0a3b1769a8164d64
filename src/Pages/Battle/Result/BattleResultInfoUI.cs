using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Battle;

/// <summary>The background at the end of a battle. It opens the result page for a victory or a defeat.</summary>
public sealed class BattleResultInfoUI : MenuPanel
{
    protected override void _showEnd()
    {
        var result = (MenuHelper.BattleResultDataWrapper)InitialData!;
        var plan = GamePlay.Instance!.Plan;
        if (result.IsWin)
            MenuManager.Instance.showPage(PAGE_BATTLE_WIN_UI, new Victory(plan.BattleType, result.BattleAward, plan.Formations, plan.Opponents, plan.BestRank));
        else
            MenuManager.Instance.showPage(PAGE_BATTLE_LOSE_UI);
    }
}
