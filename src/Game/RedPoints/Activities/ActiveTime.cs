namespace Hufu.Game.RedPoints;

/// <summary>The time in which an activity runs, in Unix seconds; its end is no part of it.</summary>
public sealed record ActiveTime(long StartTime, long EndTime)
{
    public bool Holds(long moment) => StartTime <= moment && moment < EndTime;
}
