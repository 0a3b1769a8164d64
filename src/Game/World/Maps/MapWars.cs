using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>Shows the wars between cities on a map.</summary>
public sealed class MapWars : Component
{
    public MapWarMark WorldWarMarkTemp;

    private readonly List<MapWarMark> marks = [];
    private readonly HashSet<int> besieged = [];

    public IReadOnlyList<MapWarMark> Marks => marks;

    public bool IsBesieged(int city) => besieged.Contains(city);

    /// <summary>Draws a line on the map for each current war between two cities.</summary>
    /// <param name="placeOf">Returns the position of a city on the map, or null if the map doesn't show the city. Wars of such a city are left
    /// out.</param>
    public void Show(Func<int, Vector3?> placeOf)
    {
        besieged.Clear();
        var count = 0;
        foreach (var war in WorldData.Instance.WorldWars.Values.Where(static war => war.IsBetweenCities))
        {
            besieged.Add(war.City2);
            if (placeOf(war.City1) is not { } from || placeOf(war.City2) is not { } to)
                continue;
            if (count == marks.Count)
                marks.Add(WorldWarMarkTemp.Node.Clone(Node).Get<MapWarMark>()!);
            marks[count].Node.Active = true;
            marks[count++].Show(from, to);
        }

        foreach (var surplus in marks[count..])
            surplus.Node.Destroy();
        marks.RemoveRange(count, marks.Count - count);
    }
}
