using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Puts people on the map: larger than life, so that they can be told apart from above, each with a soft shadow.</summary>
internal static class WorldFigures
{
    private const float Size = 7;

    private static readonly Mesh shade = Puff.Make(new Color(0.06f, 0.07f, 0.11f, 0.42f), 0.2f, (default, 1, 1));
    private static readonly Material shadeLook = new("Custom/Unlit");

    /// <summary>Makes somebody who can march. Without a model they are there, but not seen.</summary>
    public static WorldAgent Place(string model, Node parent, string name, int layer, bool isMounted = false)
    {
        var node = new Node(name, parent) { Layer = layer };
        var figure = new Node("Figure", node);
        if (ResourceManager.getResource<Model>(model) is { } found)
        {
            var body = found.Place(figure);
            body.LocalScale = new Vector3(Size);
            body.Get<MeshRenderer>()!.CastsShadow = false;
            if (isMounted)
                body.Add<WorldAgentHorseSound>();
            AddShade(figure, found.Mesh.Bounds);
        }

        return node.Add(new WorldAgent { LandModel = figure });
    }

    /// <summary>One shadow for all of a figure: a picture of real ones would have to be drawn with every step.</summary>
    private static void AddShade(Node figure, Sphere around)
    {
        var node = new Node("Shade", figure)
        {
            LocalPosition = new Vector3(around.Center.X, 0.1f, around.Center.Z) * Size,
            LocalScale = new Vector3(around.Radius * 0.75f * Size),
        };
        node.Add(new MeshRenderer { Mesh = shade, Material = shadeLook, CastsShadow = false });
    }
}
