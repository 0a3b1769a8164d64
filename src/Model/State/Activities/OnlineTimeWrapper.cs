namespace Hufu.Game.RedPoints;

/// <summary>The player's progress in the daily awards for time spent online.</summary>
public sealed class OnlineTimeWrapper
{
    public bool AllTaken { get; set; }

    /// <summary>The first stage whose award hasn't been claimed.</summary>
    public int CurStage { get; set; }

    public int CurAwardId { get; set; }

    /// <summary>Whether the countdown to the next award is running.</summary>
    public bool NeedUpdateTime { get; set; }

    public bool CanTakeAward { get; set; }

    public float RemainTime { get; set; }

    /// <summary>The stage after the current one; -1 if there is none. 0 while the stages are unknown.</summary>
    public int NextStage { get; set; }

    public int NextAwardId { get; set; }

    public int NextTotalTime { get; set; }
}
