using System.Numerics;
using Hufu.BattleView;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Shows how the texture of the battle's horseman is laid out, as lines.</summary>
[Harness("meshes", "a mesh, and how its texture lies on it")]
public sealed class TestMeshes : WindowHarness
{
    private DisplayUV edges;
    private DisplayMeshUV wires;

    protected override void OnStart()
    {
        var horseman = HarnessStage.AddHorseman(new Node("Horseman") { Active = false });
        horseman.Node.Active = true;
        var mesh = horseman.Node.Get<MeshRenderer>()!.Mesh!;
        horseman.Node.Active = false;
        edges = new Node("Edges") { LocalPosition = new Vector3(-1.4f, 0, 0) }.Add(new DisplayUV { DisplayMesh = mesh, FindEdgeUV = true });
        wires = new Node("Wires") { LocalPosition = new Vector3(0.2f, 0, 0) }.Add(new DisplayMeshUV { Mesh = mesh, GatherUV = true });
        var size = mesh.Bounds.Radius;
        wires.Node.LocalScale = new Vector3(1 / size);
        HarnessStage.AddCamera(new Vector3(0.4f, 3.2f, -1.8f), new Vector3(0.2f, 0, 0.4f));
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
}
