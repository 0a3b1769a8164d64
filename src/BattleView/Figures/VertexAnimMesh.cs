using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>Shows one frame of a baked mesh, which contains the positions of all vertices for each frame.</summary>
public sealed class VertexAnimMesh : Component
{
    private VertexAnimMeshData data;
    private int shownFrame = -1;
    private int wantedFrame = -1;
    private int skipped;

    /// <summary>Path of the file that contains the baked mesh.</summary>
    public string AnimData { get; set; } = "";

    public float Scale { get; set; } = 1;

    public bool UseNormal { get; set; } = true;

    /// <summary>
    /// Whether the figure is animated in every frame, at any distance from the camera. Other figures are animated less often if they are far away,
    /// and not at all if they are very far away.
    /// </summary>
    public bool NeverSkips { get; set; }

    public void setFrameMesh(int frame) => wantedFrame = frame;

    protected override void OnWake()
    {
        if (ResourceManager.getResource<byte[]>(AnimData) is not { } bytes)
        {
            Log.Warning($"Invalid vertex animation data at {Node.Name}");
            return;
        }

        data = FigureResources.Instance.getVertexAnimMeshData(AnimData, bytes, Scale);
        if (data.getPosDefault().Length == 0)
            return;
        var renderer = Node.GetOrAdd<MeshRenderer>();
        renderer.Mesh = new Mesh
        {
            Positions = data.getPosDefault(),
            Normals = data.HasNormal ? data.getNormalDefault() : [],
            Uvs = Array.ConvertAll(data.UV, static uv => new Vector3(uv, 0)),
            Colors = Array.ConvertAll(data.UV, static _ => Color.White.Packed),
            Indices = data.Triangles,
            KeepsIndices = true,
        };
        renderer.Drawing += updateMeshData;
    }

    private bool isUpdateMesh()
    {
        if (NeverSkips)
            return true;
        if (Camera.Main is not { } camera)
            return false;
        var distance = Vector3.Distance(camera.Node.Position, Node.Position);
        skipped++;
        return distance < BattleSettings.SoldierHalfUpdateDistance
            || (skipped > 1 && distance < BattleSettings.SoldierOneThirdUpdateDistance)
            || (skipped > 2 && distance < BattleSettings.SoldierNoUpdateDistance);
    }

    private void updateMeshData(MeshRenderer renderer)
    {
        if (wantedFrame == shownFrame)
            return;
        shownFrame = wantedFrame;
        if (!isUpdateMesh())
            return;
        skipped = 0;
        var mesh = renderer.Mesh!;
        mesh.Positions = data.getPos(shownFrame);
        if (data.HasNormal && UseNormal)
            mesh.Normals = data.getNormal(shownFrame);
        mesh.Changed();
    }
}
