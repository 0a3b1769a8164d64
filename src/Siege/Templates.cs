namespace Hufu.SiegeField;

/// <summary>
/// Creates marks and effects for the field of a siege. They cast no shadows, because moving shadows would force the renderer to draw the whole field
/// again in each frame.
/// </summary>
internal static class Templates
{
    public const string Folder = "WorldWar/";

    /// <summary>Material for marks. It isn't affected by light, so marks are equally bright in sunshine and storms.</summary>
    private static readonly Material unlit = new("World/Marks");

    /// <summary>Creates an effect or a 3D model that marks something on the field. It is hidden until <see cref="ShowAt"/> is called.</summary>
    /// <param name="name">Name of the effect or model in <see cref="Folder"/>.</param>
    public static Node Mark(string name, Node parent)
    {
        var node = Make(Folder + name, parent) ?? throw new InvalidDataException($"The content lacks '{Folder}{name}'. Build it anew.");
        node.Active = false;
        return node;
    }

    /// <summary>
    /// Creates the effect with the given path. If there is no such effect, creates the 3D model with this path. Returns null if neither exists.
    /// </summary>
    public static Node? Make(string path, Node parent)
    {
        var node = Effects.Make(path, parent)?.Node ?? ResourceManager.getResource<Model>(path)?.Place(parent);
        List<MeshRenderer> models = [];
        node?.CollectInChildren(models);
        foreach (var model in models)
        {
            model.CastsShadow = false;
            model.Material = model.Mesh!.HasInk ? Material.Solid : unlit;
        }

        return node;
    }

    public static void ShowAt(this Node mark, Vector3 place, float lift = 0)
    {
        mark.Position = place + Vector3.UnitY * lift;
        mark.Active = true;
    }

    /// <summary>Shows a mark between two blocks, pointing from the first one to the second one.</summary>
    public static void ShowBetween(this Node mark, WorldWarSceneBlock from, WorldWarSceneBlock to, float lift)
    {
        mark.Rotation = Turns.Towards(from.WayTo(to));
        mark.ShowAt(((from.Position + to.Position) / 2) with { Y = MathF.Max(from.Position.Y, to.Position.Y) }, lift);
    }
}
