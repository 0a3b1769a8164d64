using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>
/// Shows which part of its texture a mesh uses. A square represents the whole texture. Lines in the square connect the outermost points of the used
/// part.
/// </summary>
public sealed class DisplayUV : Component
{
    private static readonly Color lineColor = Color.Parse("40E060");

    private readonly HashSet<int> mEdgePoints = [];
    private readonly List<int> mEdgeUvLines = [];
    private WireLines? lines;

    public Mesh? DisplayMesh { get; set; }

    public bool IsDisplayUV { get; set; } = true;

    /// <summary>Set this to true after changing <see cref="DisplayMesh"/>. The next frame then finds and shows the edges of the new mesh.</summary>
    public bool FindEdgeUV { get; set; }

    /// <summary>
    /// The edges of <see cref="DisplayMesh"/> that are shown as lines. An edge is shown if both of its vertices lie on the border of the used part of
    /// the texture. The used part is the smallest rectangle that contains the texture coordinates of all vertices. Each edge takes two entries of the
    /// list: the indices of its two vertices.
    /// </summary>
    public IReadOnlyList<int> Lines => mEdgeUvLines;

    /// <summary>Adds a square that represents the texture.</summary>
    protected override void OnStart() => Node.Add(new MeshRenderer
    {
        Material = new Material("Custom/Unlit"),
        CastsShadow = false,
        Mesh = new Mesh
        {
            Positions = [new(0, 0, 0), new(0, 0, 1), new(1, 0, 0), new(1, 0, 1)],
            Uvs = [new(0, 0, 0), new(0, 1, 0), new(1, 0, 0), new(1, 1, 0)],
            Colors = [.. Enumerable.Repeat(Color.Parse("2C4450").Packed, 4)],
            Indices = [0, 1, 2, 1, 3, 2],
        },
    });

    protected override void OnUpdate()
    {
        if (FindEdgeUV && DisplayMesh != null)
        {
            FindEdges(DisplayMesh);
            Show(DisplayMesh);
        }

        FindEdgeUV = false;
        lines?.Node.Active = IsDisplayUV;
    }

    private void FindEdges(Mesh mesh)
    {
        var (low, high) = (Vector2.One, Vector2.Zero);
        foreach (var uv in mesh.Uvs)
            (low, high) = (Vector2.Min(low, new Vector2(uv.X, uv.Y)), Vector2.Max(high, new Vector2(uv.X, uv.Y)));
        mEdgePoints.Clear();
        mEdgeUvLines.Clear();
        for (var i = 0; i < mesh.Uvs.Length; i++)
        {
            if (mesh.Uvs[i].X == low.X || mesh.Uvs[i].X == high.X || mesh.Uvs[i].Y == low.Y || mesh.Uvs[i].Y == high.Y)
                mEdgePoints.Add(i);
        }

        for (var i = 0; i + 2 < mesh.Indices.Length; i += 3)
        {
            var a = mesh.Indices[i];
            var b = mesh.Indices[i + 1];
            var c = mesh.Indices[i + 2];
            foreach (var (from, to) in ((int, int)[])[(a, b), (b, c), (a, c)])
            {
                if (mEdgePoints.Contains(from) && mEdgePoints.Contains(to))
                    mEdgeUvLines.AddRange([from, to]);
            }
        }
    }

    /// <summary>Draws the found edges on the square that represents the texture.</summary>
    private void Show(Mesh mesh)
    {
        lines ??= new Node("Lines", Node).Add<WireLines>();
        lines.Set([.. mEdgeUvLines.Chunk(2).Select(pair => (At(pair[0]), At(pair[1])))], lineColor);

        Vector3 At(int vertex) => new(mesh.Uvs[vertex].X, 0, mesh.Uvs[vertex].Y);
    }
}
