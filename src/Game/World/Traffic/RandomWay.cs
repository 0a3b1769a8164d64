using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>Sends somebody who has no business of their own from one city to another.</summary>
internal static class RandomWay
{
    /// <param name="isNew">They begin in any city, not in the one where they stand.</param>
    public static void Send(WorldAgent agent, bool isNew)
    {
        var cities = WorldCityCityTable.Instance;
        if ((isNew ? null : cities.findByWaypoint(agent.CurrentWaypoint)) is not { } start)
        {
            start = cities.random();
            agent.SetPosition(start.Waypoint);
        }

        if (cities.NumRows < 2)
            return;
        // The last city stands in for the one where the way begins.
        var goal = cities.row(Chance.Any.Next(cities.NumRows - 1));
        agent.MoveTo((goal.ID == start.ID ? cities.row(cities.NumRows - 1) : goal).Waypoint);
    }
}
