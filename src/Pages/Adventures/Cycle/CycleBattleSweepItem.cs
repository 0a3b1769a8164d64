using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Adventures;

/// <summary>Shows one round that the player has won automatically, without a battle: its enemy and its award.</summary>
public sealed class CycleBattleSweepItem : Component
{
    public Image EnemyPaint;
    public Label Title;
    public Label Enemy;
    public PrizeRow Prizes;

    public void InitData(int round, Award award)
    {
        var difficulty = CycleRounds.State.CurrentDifficulty;
        Title.Text = Util.Fill("LOC_UI_CYCLEBATTLESWEEP_ROUND_COUNT", round);
        if (CycleRounds.Leader(difficulty, round) is { } leader)
            EnemyPaint.ShowFigure(leader.PaintID);
        Enemy.Text = CycleRounds.Team(difficulty, round) is { } team ? Util._T(team.Name) : "";
        Prizes.Show(award);
    }
}
