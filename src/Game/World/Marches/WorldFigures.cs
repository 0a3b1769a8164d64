using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Puts people on the map: larger than life, so that they can be told apart from above, each with a soft shadow.</summary>
internal static class WorldFigures
{
    private const float Size = 7;
    private const string Boat = "Character/WorldBoat";

    private static readonly Mesh shade = Puff.Make(new Color(0.06f, 0.07f, 0.11f, 0.42f), 0.2f, (default, 1, 1));
    private static readonly Mesh wake = Puff.Make(new Color(0.94f, 0.98f, 0.96f, 0.55f), 0.35f, (default, 0.7f, 1.1f));
    private static readonly Material shadeLook = new("Custom/Unlit");

    /// <summary>Makes somebody who can march, and who takes a boat over water. Without a model they are there, but not seen.</summary>
    public static WorldAgent Place(string model, Node parent, string name, int layer, bool isMounted = false)
    {
        var node = new Node(name, parent) { Layer = layer };
        var holder = new Node("Figure", node);
        var (land, water) = (new Node(model, holder), new Node("Water", holder) { Active = false });
        var body = Dress(land, model);
        if (isMounted)
            body?.Add<WorldAgentHorseSound>();
        Dress(water, Boat, wake);
        return node.Add(new WorldAgent { LandModel = land, WaterModel = water, WaterMoveSound = "boat_1" });
    }

    /// <summary>Shows a model at a node; null when there is no such model.</summary>
    public static Node? Dress(Node figure, string model) => Dress(figure, model, shade);

    /// <summary>Gives somebody from a pool the looks of whom they stand for now.</summary>
    public static void Redress(WorldAgent agent, string model)
    {
        if (agent.LandModel!.Name == model)
            return;
        var land = new Node(model, agent.LandModel.Parent);
        Dress(land, model);
        agent.ChangeLandModel(land);
    }

    /// <summary>A model in the colors of a country, where there is one.</summary>
    public static string OfForce(string model, int force, string otherwise) =>
        ResourceManager.getResource<Model>($"{model}_{force}") != null ? $"{model}_{force}" : otherwise;

    /// <summary>Lets taps meet a node within a box that stands on the ground.</summary>
    public static void LetTap(Node node, float width, float height) =>
        node.Add(new Pickable { Center = new Vector3(0, height / 2, 0), Size = new Vector3(width, height, width) });

    /// <summary>Gone at once, also in the middle of its own step.</summary>
    public static void Remove(Node node)
    {
        node.Active = false;
        node.Destroy();
    }

    /// <param name="ground">One shadow for all of a figure: a picture of real ones would have to be drawn with every step.</param>
    private static Node? Dress(Node figure, string model, Mesh ground)
    {
        if (ResourceManager.getResource<Model>(model) is not { } found)
            return null;
        var body = found.Place(figure);
        body.LocalScale = new Vector3(Size);
        body.Get<MeshRenderer>()!.CastsShadow = false;
        var around = found.Mesh.Bounds;
        var below = new Node("Shade", figure)
        {
            LocalPosition = new Vector3(around.Center.X, 0.1f, around.Center.Z) * Size,
            LocalScale = new Vector3(around.Radius * 0.75f * Size),
        };
        below.Add(new MeshRenderer { Mesh = ground, Material = shadeLook, CastsShadow = false });
        return body;
    }
}
