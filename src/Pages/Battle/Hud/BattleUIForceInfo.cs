using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>
/// The header of the battle pages: the strength of both sides, and a countdown between them. The countdown is only for show: the fight continues
/// after it has reached zero.
/// </summary>
public sealed class BattleUIForceInfo : Component
{
    private const float Countdown = 300;

    public ForceHolder MyForce;
    public ForceHolder OpponentForce;
    public Label CountdownLabel;
    public Label FieldLabel;

    private Fight fight;
    private int? shownSecond;

    public void Init(GamePlay battle)
    {
        fight = battle.Fight;
        var plan = battle.Plan;
        MyForce.Init(Player.PlayerName, ResourceManager.getPlayerIcon(Player.PlayerIcon), "BattleMyHeroIcon", fight.Legions.MyLegions);
        OpponentForce.Init(plan.OpponentName, ResourceManager.getHeroIconByPaintId(plan.OpponentIcon), "BattleOpponentHeroIcon", fight.Legions.OpponentLegions);
        FieldLabel.Text = Util._T(BattleSceneBattleSceneTable.Instance.findById(plan.SceneId)!.LocName);
    }

    protected override void OnLateUpdate()
    {
        var second = (int)MathF.Floor(Countdown - fight.Time);
        if (second == shownSecond && fight.State != GameState.GAME_STATE_RESULT)
            return;
        shownSecond = second;
        UpdateTotals();
        UpdateCountdownLabel(TimeSpan.FromSeconds(Math.Max(0, second)));
    }

    /// <summary>Updates both bars. They share one scale, so the stronger side always has the longer bar.</summary>
    private void UpdateTotals()
    {
        MyForce.UpdateTotalSoldierNumber();
        OpponentForce.UpdateTotalSoldierNumber();
        var stronger = Math.Max(MyForce.Most, OpponentForce.Most);
        MyForce.ScaleBar(stronger);
        OpponentForce.ScaleBar(stronger);
    }

    private void UpdateCountdownLabel(TimeSpan left)
    {
        Span<char> clock = stackalloc char["00:00".Length];
        left.TryFormat(clock, out _, @"mm\:ss");
        CountdownLabel.SetText(clock);
    }
}
