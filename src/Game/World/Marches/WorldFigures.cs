using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Puts people on the map: larger than life, so that they can be told apart from above, each with a soft shadow.</summary>
internal static class WorldFigures
{
    private const float Size = 7;

    private static readonly Mesh shade = MakeShade();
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

    private static Mesh MakeShade()
    {
        const int sides = 16;
        var mesh = new Mesh { Positions = new Vector3[sides + 1], Colors = new uint[sides + 1], Indices = new int[sides * 3] };
        mesh.Colors[sides] = new Color(0.06f, 0.07f, 0.11f, 0.42f).Packed;
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            mesh.Positions[i] = new Vector3(cos, 0, sin);
            mesh.Colors[i] = new Color(0.06f, 0.07f, 0.11f, 0).Packed;
            (mesh.Indices[i * 3], mesh.Indices[i * 3 + 1], mesh.Indices[i * 3 + 2]) = (sides, (i + 1) % sides, i);
        }

        return mesh;
    }
}
