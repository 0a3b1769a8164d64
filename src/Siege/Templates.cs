namespace Hufu.SiegeField;

/// <summary>
/// Creates the marks and effects of the battlefield. None of them casts a shadow, so that the picture of everything that doesn't move can be cached.
/// </summary>
internal static class Templates
{
    public const string Folder = "WorldWar/";

    /// <summary>Marks ignore the light, so they are as bright in a storm as in the sun.</summary>
    private static readonly Material unlit = new("World/Marks");

    /// <summary>Creates a mark from the folder. It is hidden at first.</summary>
    public static Node Mark(string name, Node parent)
    {
        var node = Make(Folder + name, parent) ?? throw new InvalidDataException($"The content lacks '{Folder}{name}'. Build it anew.");
        node.Active = false;
        return node;
    }

    /// <summary>Creates the effect with this path, or else the model with this path; null if there is neither.</summary>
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

    /// <summary>Shows a mark halfway between two blocks, pointing at the second one.</summary>
    public static void ShowBetween(this Node mark, WorldWarSceneBlock from, WorldWarSceneBlock to, float lift)
    {
        mark.Rotation = Turns.Towards(from.WayTo(to));
        mark.ShowAt(((from.Position + to.Position) / 2) with { Y = MathF.Max(from.Position.Y, to.Position.Y) }, lift);
    }
}
