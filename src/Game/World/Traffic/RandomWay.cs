using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>Sends a cart or another player's figure to a random city.</summary>
internal static class RandomWay
{
    /// <param name="isNew">Whether the figure starts in a random city. Otherwise it starts in the city where it is.</param>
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

        // Choose any city except the start.
        var last = cities.NumRows - 1;
        var drawn = cities.row(Chance.Any.Next(last));
        var goal = drawn.ID == start.ID ? cities.row(last) : drawn;
        agent.MoveTo(goal.Waypoint);
    }
}
