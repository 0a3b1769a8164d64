using Hufu.Game.State;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.Core;

/// <content>How fast the player's teams march, and when they arrive.</content>
public static partial class Util
{
    private const int MarchSpeedEffect = 31;
    private const int PlainMarchSpeed = 6;

    /// <summary>Returns the speed of the player's teams, in units of road length per second.</summary>
    public static float GetTeamMoveSpeed()
    {
        EffectData.Instance.GetBuffValueBuId(MarchSpeedEffect, out var percent, out var addition);
        return (addition + PlainMarchSpeed) * (1 + percent);
    }

    /// <summary>Calculates when a team arrives at its target.</summary>
    /// <param name="index">Index of the team.</param>
    /// <param name="moveTime">The team's <see cref="MoveData.MoveTime"/>.</param>
    /// <param name="time">Seconds until the team arrives.</param>
    /// <param name="percent">The part of the route that the team has covered: 0 at the start, 1 at the target. Can be more than 1 if the server
    /// hasn't reported the arrival yet.</param>
    public static void GetTeamArriveTime(int index, double moveTime, out int time, out float percent)
    {
        var (length, covered) = PlayerData.Instance?.getTeamMoveData(index)?.PathData.Path is { } path ? Measure(path) : (0, 0);
        var speed = GetTeamMoveSpeed();
        covered += speed * moveTime;
        time = (int)Math.Max(0, Math.Ceiling((length - covered) / speed));
        percent = length > 0 ? (float)(covered / length) : 1;
    }

    /// <summary>Returns a text that says which of the player's teams arrives at a war first, and when. Null if no team is marching there.</summary>
    /// <param name="key">Localization key of the text. It has placeholders for the team's name and the remaining time.</param>
    public static string? ArrivalAtWar(string key, ulong war)
    {
        var arrivals = new List<(int Team, int Seconds)>();
        for (var team = 0; team < PlayerData.TeamNumber; team++)
        {
            if (PlayerData.Instance?.getTeamMoveData(team) is not { IsOut: true, IsArrive: false, PathData.Path: { RunTarget: RunTargetType.RunToWorldWar } path } march
                || path.TargetID != war)
            {
                continue;
            }

            GetTeamArriveTime(team, march.MoveTime, out var seconds, out _);
            arrivals.Add((team, seconds));
        }

        if (arrivals.Count == 0)
            return null;
        var first = arrivals.MinBy(static arrival => arrival.Seconds);
        return Fill(key, GetTeamName(TroopPageType.TEAM, first.Team), ConvertSecondToCdTime(first.Seconds, showHour: true, showSecond: true));
    }

    /// <summary>Returns whether the player can call a team back. This isn't possible if the team is in a city or marching to one.</summary>
    public static bool MayRecall(int team) =>
        PlayerData.Instance?.getTeamMoveData(team) is { CurrentCityId: < 1 } march && march.PathData.Path?.RunTarget != RunTargetType.RunToCity;

    /// <summary>Describes a distance in words, like "near" or "far". The words depend on how long a team needs to travel this distance.</summary>
    public static string GetDistanceText(int distance) => _T((distance / GetTeamMoveSpeed()) switch
    {
        <= 2 * Minute => "LOC_DISTANCE_TEXT_1",
        <= 5 * Minute => "LOC_DISTANCE_TEXT_2",
        <= 8 * Minute => "LOC_DISTANCE_TEXT_3",
        _ => "LOC_DISTANCE_TEXT_4",
    });

    public static string GetDistanceTime(int distance) =>
        ConvertSecondToCdTime((int)MathF.Ceiling(distance / GetTeamMoveSpeed()), showHour: true, showSecond: true);

    /// <summary>Calculates the length of a route, and how much of it the team had covered when the server sent the route.</summary>
    private static (double Length, double Covered) Measure(PathInfo path)
    {
        var length = 0d;
        var covered = 0d;
        foreach (var (road, from, to) in Roads(path))
        {
            if (road.ID == path.CurPath)
                covered = length + (Math.Clamp(path.CurPer, from, to) - from) * road.Length;
            length += (to - from) * road.Length;
        }

        return (length, covered);
    }

    private static IEnumerable<(WorldPathPathData Road, float From, float To)> Roads(PathInfo path)
    {
        var roads = WorldPathPathTable.Instance;
        var (start, end) = (roads.findById((int)path.StartPath), roads.findById((int)path.EndPath));
        var isToCity = path.RunTarget == RunTargetType.RunToCity;
        var skipsFirstRoad = isToCity && path.StartPer == 1;
        var skipsLastRoad = !isToCity && path.EndPer == 0;

        // Correct two wrong positions that the server sometimes sends. If a march to a city seems to start at the end of the first road, it really
        // starts at the beginning of that road. If a march to another target seems to stop at the beginning of the last road, it really stops at the
        // end of that road.
        var from = skipsFirstRoad ? 0 : path.StartPer;
        var to = skipsLastRoad ? 1 : path.EndPer;
        if (path.StartPath == path.EndPath)
        {
            if (end != null)
                yield return (end, Math.Min(from, to), to);
            yield break;
        }

        if (start != null)
            yield return (start, from, 1);
        for (var i = 1; i < path.WayPoint.Count; i++)
        {
            if (roads.findByWaypoint((int)path.WayPoint[i - 1], (int)path.WayPoint[i]) is { } road && road != start && road != end)
                yield return (road, 0, 1);
        }

        if (end != null)
            yield return (end, 0, to);
    }
}
