namespace Hufu.Game.RedPoints;

/// <summary>How far the player has come with the day's awards for staying in the game.</summary>
public sealed class OnlineTimeWrapper
{
    public bool AllTaken { get; set; }

    /// <summary>The first stage that is not taken.</summary>
    public int CurStage { get; set; }

    public int CurAwardId { get; set; }

    /// <summary>The countdown runs.</summary>
    public bool NeedUpdateTime { get; set; }

    public bool CanTakeAward { get; set; }

    public float RemainTime { get; set; }

    /// <summary>-1 after the last stage; 0 as long as nothing is known.</summary>
    public int NextStage { get; set; }

    public int NextAwardId { get; set; }

    public int NextTotalTime { get; set; }
}
