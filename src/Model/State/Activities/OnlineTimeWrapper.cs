namespace Hufu.Game.RedPoints;

/// <summary>The player's progress in the daily awards for time spent online.</summary>
public sealed class OnlineTimeWrapper
{
    public bool AllTaken { get; set; }

    /// <summary>Index of the next award that the player can claim or is waiting for.</summary>
    public int CurStage { get; set; }

    public int CurAwardId { get; set; }

    /// <summary>Whether the time until the next award is still running.</summary>
    public bool NeedUpdateTime { get; set; }

    public bool CanTakeAward { get; set; }

    public float RemainTime { get; set; }

    /// <summary>
    /// Index of the award that follows the one at <see cref="CurStage"/>. Two values aren't indexes: -1 means that only the award at <see
    /// cref="CurStage"/> is left. 0 means that the player has taken all awards, or that the awards aren't known.
    /// </summary>
    public int NextStage { get; set; }

    public int NextAwardId { get; set; }

    public int NextTotalTime { get; set; }
}
