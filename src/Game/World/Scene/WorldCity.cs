using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>A city as it stands in the world: larger with its level, its roofs in the color of who holds it.</summary>
public sealed class WorldCity : Component
{
    private const int Sizes = 5;

    private (int Force, int Size) shown = (-1, -1);

    /// <summary>Whether a city lies at the waypoint.</summary>
    public static bool IsAt(int waypoint) => WorldCityCityTable.Instance.findByWaypoint(waypoint) != null;

    public void Show(int force, int level)
    {
        var look = (force, Math.Clamp((level + 1) / 2, 1, Sizes));
        if (look == shown || ResourceManager.getResource<Model>($"City/City{look.Item2}_{force}") is not { } model)
            return;
        shown = look;
        var renderer = Node.GetOrAdd<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (model.Mesh, Material.Still);
    }
}
