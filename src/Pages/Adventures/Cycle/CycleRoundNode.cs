using Hufu.Engine;

namespace Hufu.Pages.Adventures;

/// <summary>One round of the difficulty under way, shown by the leader of its enemy.</summary>
public sealed class CycleRoundNode : Component
{
    public Image EnemyPaint;
    public Label RoundLabel;

    /// <summary>It is hidden for a round before the first or after the last.</summary>
    public void Show(int round, bool isBeaten)
    {
        Node.Active = round >= 1 && round <= CycleRounds.Total;
        RoundLabel.Text = $"{round}/{CycleRounds.Total}";
        EnemyPaint.Gray = isBeaten;
        if (CycleRounds.Leader(CycleRounds.State.CurrentDifficulty, round) is { } leader)
            EnemyPaint.ShowFigure(leader.PaintID);
    }
}
