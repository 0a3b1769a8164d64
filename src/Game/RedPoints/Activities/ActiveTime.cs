namespace Hufu.Game.RedPoints;

/// <summary>The period in which an activity runs, in Unix seconds. The end time is exclusive.</summary>
public sealed record ActiveTime(long StartTime, long EndTime)
{
    public bool Holds(long moment) => StartTime <= moment && moment < EndTime;
}
