using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>A city as it stands in the world: larger with its level, its roofs in the color of who holds it.</summary>
public sealed class WorldCity : Component
{
    private const int Sizes = 5;

    private (int Force, int Size) shown = (-1, -1);

    public int Id { get; set; }

    /// <summary>Whether a city lies at the waypoint.</summary>
    public static bool IsAt(int waypoint) => WorldCityCityTable.Instance.findByWaypoint(waypoint) != null;

    public void Show(int force, int level)
    {
        var look = (Force: force, Size: Math.Clamp((level + 1) / 2, 1, Sizes));
        if (look == shown || ResourceManager.getResource<Model>($"City/City{look.Size}_{force}") is not { } model)
            return;
        shown = look;
        var renderer = Node.GetOrAdd<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (model.Mesh, Material.Still);
        var size = model.Mesh.Bounds.Radius;
        var box = Node.GetOrAdd<Pickable>();
        (box.Center, box.Size) = (new Vector3(0, size * 0.25f, 0), new Vector3(size * 1.3f, size * 0.5f, size * 1.3f));
    }
}
