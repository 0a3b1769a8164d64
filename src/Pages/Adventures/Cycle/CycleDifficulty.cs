/*
 * Fills one card from the tables in CycleRounds, using the first and last rounds of the difficulty
 * for the range of levels and the last round's leader for the picture.
 */
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Adventures;

/// <summary>The card of one difficulty: the strength of its enemies, and whether it is unlocked.</summary>
public sealed class CycleDifficulty : Component
{
    public Image Ground;
    public Image Enemy;
    public Label Levels;
    public Node Lock;
    public Node SelectedFrame;

    public void Show(int difficulty)
    {
        var last = CycleRounds.TotalOf(difficulty);
        Lock.Active = Ground.Gray = Enemy.Gray = difficulty > CycleRounds.State.MaxDifficulty;
        Levels.Text = Util.Fill("LOC_CYCLE_LEVELS", LevelOf(difficulty, 1), LevelOf(difficulty, last));
        if (CycleRounds.Leader(difficulty, last) is { } leader)
            Enemy.ShowFigure(leader.PaintID);
    }

    /// <summary>
    /// Gives 0 if the round has no team or its team lists no levels.
    /// </summary>
    private static int LevelOf(int difficulty, int round) => CycleRounds.Team(difficulty, round)?.Level1.FirstOrDefault() ?? 0;
}
