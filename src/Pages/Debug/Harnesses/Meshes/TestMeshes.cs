using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Shows the texture coordinates of a sphere as lines.</summary>
[Harness("meshes", "a mesh, and how its texture lies on it")]
public sealed class TestMeshes : WindowHarness
{
    private const int Rings = 12;
    private const int Columns = 24;

    private DisplayUV edges;
    private DisplayMeshUV wires;

    protected override void OnStart()
    {
        var ball = MakeBall(new Vector3(-0.7f, 0, 0.5f), 0.5f);
        edges = new Node("Edges") { LocalPosition = new Vector3(-2, 0, 0) }.Add(new DisplayUV { DisplayMesh = ball, FindEdgeUV = true });
        wires = new Node("Wires") { LocalPosition = new Vector3(0.4f, 0, 0) }.Add(new DisplayMeshUV { Mesh = ball, GatherUV = true });
        HarnessStage.AddCamera(new Vector3(-0.2f, 2.8f, -1.8f), new Vector3(-0.2f, 0, 0.4f));
    }

    protected override void Write(DebugWindow window)
    {
        if (window.Button("FindEdgeUV"))
            edges.FindEdgeUV = true;
        edges.IsDisplayUV = window.Toggle("IsDisplayUV", edges.IsDisplayUV);
        if (window.Button("GatherUV"))
            wires.GatherUV = true;
        window.Text($"{edges.Lines.Count / 2} lines on the border of the texture");
    }

    private static Mesh MakeBall(Vector3 middle, float radius)
    {
        var uvs = Enumerable.Range(0, (Rings + 1) * (Columns + 1))
            .Select(static corner => new Vector3(corner % (Columns + 1) / (float)Columns, corner / (Columns + 1) / (float)Rings, 0)).ToArray();
        return new Mesh
        {
            Uvs = uvs,
            Positions = Array.ConvertAll(uvs, uv =>
            {
                var (sin, cos) = MathF.SinCos(uv.X * MathF.Tau);
                var (width, height) = MathF.SinCos(uv.Y * MathF.PI);
                return middle + new Vector3(cos * width, -height, sin * width) * radius;
            }),
            Indices = [.. Enumerable.Range(0, Rings * Columns).SelectMany(static field =>
            {
                var corner = field / Columns * (Columns + 1) + field % Columns;
                return (int[])[corner, corner + Columns + 1, corner + 1, corner + 1, corner + Columns + 1, corner + Columns + 2];
            })],
        };
    }
}
