using Hufu.Engine;

namespace Hufu.Pages.Adventures;

/// <summary>Shows the number and the enemy of one round in a series of battles.</summary>
public sealed class CycleRoundNode : Component
{
    public Image EnemyPaint;
    public Label RoundLabel;

    /// <summary>Shows a round. Hides the node if the number is below the first round or above the last.</summary>
    public void Show(int round, bool isBeaten)
    {
        Node.Active = round >= 1 && round <= CycleRounds.Total;
        RoundLabel.Text = $"{round}/{CycleRounds.Total}";
        EnemyPaint.Gray = isBeaten;
        if (CycleRounds.Leader(CycleRounds.State.CurrentDifficulty, round) is { } leader)
            EnemyPaint.ShowFigure(leader.PaintID);
    }
}
