using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>
/// Creates the figures on the map. They are larger than life, so that they are recognizable from above, and each has a soft shadow.
/// </summary>
public static class WorldFigures
{
    private const float Size = 7;
    private const string Boat = "Character/WorldBoat";
    private const string Oars = "boat_1";

    private static readonly Material bodyLook = new("World/Figure");
    private static readonly Material groundLook = new("World/Shade");

    /// <summary>The waves around and behind a boat.</summary>
    private static readonly Mesh wake = new()
    {
        Positions = [new(-1.3f, 0, -2.4f), new(-1.3f, 0, 1.5f), new(1.3f, 0, -2.4f), new(1.3f, 0, 1.5f)],
        Uvs = [new(0, 0, 0), new(0, 1, 0), new(1, 0, 0), new(1, 1, 0)],
        Colors = [.. Enumerable.Repeat(Color.White.Packed, 4)],
        Indices = [0, 1, 2, 1, 3, 2],
    };

    /// <summary>
    /// Creates a figure that can march. On water, it is shown as a boat. If the model doesn't exist, the figure can still march but is invisible.
    /// </summary>
    /// <param name="model">Resource name of the 3D model.</param>
    public static WorldAgent Place(string model, Node parent, string name, int layer, bool isMounted = false)
    {
        var node = new Node(name, parent) { Layer = layer };
        var holder = new Node("Figure", node);
        var land = new Node(model, holder);
        var water = new Node("Water", holder) { Active = false };
        var body = Dress(land, model);
        if (isMounted)
            body?.Add<WorldAgentHorseSound>();
        Launch(water);
        Audio.Prepare(Oars);
        return node.Add(new WorldAgent { LandModel = land, WaterModel = water, WaterMoveSound = Oars });
    }

    /// <summary>Adds a 3D model to a figure's node. Returns null if the model doesn't exist.</summary>
    public static Node? Dress(Node figure, string model)
    {
        if (Build(figure, model) is not var (body, ground))
            return null;
        figure.Add(new WorldAgentSpritesAnimation { Characters = body.AllBelow<ClipPlayer>(includeInactive: true), Ground = ground });
        return body;
    }

    /// <summary>Gives a reused agent another 3D model. The previous model is hidden and kept, so that it can be used again.</summary>
    public static void Redress(WorldAgent agent, string model)
    {
        if (agent.LandModel!.Name == model)
            return;
        var holder = agent.LandModel.Parent!;
        if (holder.Children.FirstOrDefault(former => former.Name == model) is not { } land)
            Dress(land = new Node(model, holder), model);
        agent.ChangeLandModel(land);
    }

    /// <summary>
    /// Returns the name of the 3D model in the colors of a country. If there is no such model, returns <paramref name="otherwise"/>.
    /// </summary>
    public static string OfForce(string model, int force, string otherwise) =>
        ResourceManager.getResource<Model>($"{model}_{force}") != null ? $"{model}_{force}" : otherwise;

    /// <summary>Makes a node react to taps. The area for taps is a box of the given size that stands on the ground.</summary>
    public static void LetTap(Node node, float width, float height) =>
        node.Add(new Pickable { Center = new Vector3(0, height / 2, 0), Size = new Vector3(width, height, width) });

    /// <summary>Hides a node immediately and destroys it at the end of the frame.</summary>
    public static void Remove(Node node)
    {
        node.Active = false;
        node.Destroy();
    }

    private static void Launch(Node figure)
    {
        if (Build(figure, Boat) is not var (_, water))
            return;
        var ripples = Enumerable.Range(0, World2dAnimation.Frames).Select(static frame => AssetBundleManager.LoadAsset<Texture>("world", $"Wake{frame}")).ToList();
        water.Mesh = wake;
        water.Material = new Material("Custom/Unlit");
        wake.Prepare();
        ripples.ForEach(static ripple => ripple?.Prepare());
        figure.Add(new World2dAnimation { Textures = ripples, MainRender = water });
    }

    /// <summary>Creates the 3D model, and a second renderer below it for its shadow. Returns null if the model doesn't exist.</summary>
    private static (Node Body, MeshRenderer Ground)? Build(Node figure, string model)
    {
        if (ResourceManager.getResource<Model>(model) is not { } found)
            return null;
        var body = found.Place(figure);
        body.LocalScale = new Vector3(Size);
        var renderer = body.Get<MeshRenderer>()!;
        renderer.Material = bodyLook;
        renderer.CastsShadow = false;
        (found.Frames.Length > 0 ? renderer.OwnMesh : found.Mesh).Prepare();

        var around = found.Mesh.Bounds;
        var below = new Node("Shade", figure)
        {
            LocalPosition = new Vector3(around.Center.X, 0.1f, around.Center.Z) * Size,
            LocalScale = new Vector3(around.Radius * 0.75f * Size),
        };
        return (body, below.Add(new MeshRenderer { Material = groundLook, CastsShadow = false }));
    }
}
