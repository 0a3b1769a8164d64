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
    /// Index of the award after <see cref="CurStage"/>. -1 if <see cref="CurStage"/> is the last award. 0 if the player has taken all awards, or if
    /// the awards aren't known.
    /// </summary>
    public int NextStage { get; set; }

    public int NextAwardId { get; set; }

    public int NextTotalTime { get; set; }
}
