using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Battle;

/// <summary>Darkens the battlefield after a battle, and then opens the victory page or the defeat page in front of it.</summary>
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
