using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>Sends figures that have no task from one city to another.</summary>
internal static class RandomWay
{
    /// <param name="isNew">Whether to start in a random city instead of the current one.</param>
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
        // The last city isn't drawn, but replaces the start city if that is drawn. So the target always differs from the start.
        var goal = cities.row(Chance.Any.Next(cities.NumRows - 1));
        agent.MoveTo((goal.ID == start.ID ? cities.row(cities.NumRows - 1) : goal).Waypoint);
    }
}
