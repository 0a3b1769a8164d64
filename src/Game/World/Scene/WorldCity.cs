using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.World;

/// <summary>A city on the map. Its size depends on its level, its roofs have the owner's color, and it burns when its walls are damaged.</summary>
public sealed class WorldCity : Component
{
    public const string SmallFire = "Sfx/CityFireSmall";
    public const string BigFire = "Sfx/CityFireBig";

    private const string Hits = "Sfx/CityFireHit";
    private const int Sizes = 5;

    /// <summary>A small fire burns if the city has less than this fraction of its durability. Below <see cref="Ruined"/>, a big one burns.</summary>
    private const float Damaged = 0.7f;
    private const float Ruined = 0.4f;

    private (int Force, int Size) shown = (-1, -1);
    private Node? fire;
    private Node? hits;

    public int Id { get; set; }

    /// <summary>Resource name of the current fire effect; null if the city doesn't burn.</summary>
    public string? Fire { get; private set; }

    /// <summary>Whether the city is being attacked. While this is true, the city shows an effect for the hits.</summary>
    public bool IsAttacked
    {
        get;
        set
        {
            if (field != value)
                hits = Replace(hits, (field = value) ? Hits : null);
        }
    }

    /// <summary>Updates the city's size, colors and fire.</summary>
    /// <param name="city">Null if the server hasn't sent the city's data yet.</param>
    public void Show(LocalCityData? city)
    {
        ShowWalls(city?.Force ?? 0, city?.Level ?? 1);
        var wanted = (city == null ? 1 : (float)city.Durability / city.MaxDurability) switch
        {
            < Ruined => BigFire,
            < Damaged => SmallFire,
            _ => null,
        };
        if (wanted != Fire)
            fire = Replace(fire, Fire = wanted);
    }

    private Node? Replace(Node? effect, string? name)
    {
        effect?.Destroy();
        return name == null ? null : Effects.Make(name, Node)?.Node;
    }

    private void ShowWalls(int force, int level)
    {
        var look = (Force: force, Size: Math.Clamp((level + 1) / 2, 1, Sizes));
        if (look == shown || ResourceManager.getResource<Model>($"City/City{look.Size}_{force}") is not { } model)
            return;
        shown = look;
        var renderer = Node.GetOrAdd<MeshRenderer>();
        renderer.Mesh = model.Mesh;
        renderer.Material = Material.Still;
        var size = model.Mesh.Bounds.Radius;
        var box = Node.GetOrAdd<Pickable>();
        box.Center = new Vector3(0, size * 0.25f, 0);
        box.Size = new Vector3(size * 1.3f, size * 0.5f, size * 1.3f);
    }
}
