using System.Numerics;
using System.Text;

namespace Hufu.Engine;

/// <summary>A low-poly model of a figure or an object, with its animation clips.</summary>
public sealed class Model
{
    /// <summary>
    /// Lowest alpha value that stands for a part of a model. The alpha of a vertex doesn't mean transparency here, but tells the shader which part
    /// the vertex belongs to. The shader draws a dark outline between two parts with different values. There are <see cref="PartNumbers"/> such
    /// values. Each is higher by <see cref="PartStep"/> than the one before.
    /// </summary>
    private const int FirstPart = 40;
    private const int PartStep = 24;
    private const int PartNumbers = 8;

    /// <summary>
    /// Marks a triangle that is only drawn when the model is far from the camera. The mark is the alpha value of the triangle's color in the model's
    /// file. <see cref="OnlyNear"/> marks triangles that are only drawn when the model is near the camera. Animated models ignore both marks: all
    /// their triangles are always drawn.
    /// </summary>
    private const uint OnlyFar = 253;
    private const uint OnlyNear = 254;

    public required Mesh Mesh { get; init; }

    /// <summary>Positions of all vertices in each frame. Empty if the model isn't animated.</summary>
    public required Vector3[][] Frames { get; init; }

    /// <summary>The model's animations. Each clip plays a part of the <see cref="Frames"/>.</summary>
    public required IReadOnlyList<MotionClip> Clips { get; init; }

    /// <summary>The file from which the mesh can be read again. Null if the mesh always stays in memory.</summary>
    internal PackedFile? File { get; private set; }

    /// <summary>Reads a .model file.</summary>
    /// <remarks>Each triangle in the file has a color and a part number. Triangles with part number 0 get no dark outline. If the model isn't
    /// animated, the alpha of the color says when the triangle is drawn: 253 means only far from the camera, 254 means only near the camera, and any
    /// other value means always. In this case, the file must start with the triangles that have alpha 253, and end with those that have alpha 254. If
    /// the model is animated, the alpha is ignored, and all triangles are always drawn.</remarks>
    public static Model Read(byte[] file, string name = "")
    {
        using var reader = new BinaryReader(new MemoryStream(file), Encoding.UTF8);
        var facets = reader.ReadInt32();
        var colors = new uint[facets * 3];
        var parts = new ushort[facets];
        var far = 0;
        var near = 0;
        for (var i = 0; i < facets; i++)
        {
            var color = reader.ReadUInt32();
            far += color >> 24 == OnlyFar ? 3 : 0;
            near += color >> 24 == OnlyNear ? 3 : 0;
            var part = parts[i] = reader.ReadUInt16();
            var alpha = part == 0 ? 255 : FirstPart + part % PartNumbers * PartStep;
            colors.AsSpan(i * 3, 3).Fill(color & 0xFFFFFF | (uint)alpha << 24);
        }

        var scale = reader.ReadSingle();
        var frames = new Vector3[reader.ReadUInt16()][];
        for (var i = 0; i < frames.Length; i++)
            frames[i] = ReadCorners(reader, facets * 3, scale);
        var clips = new MotionClip[reader.ReadUInt16()];
        for (var i = 0; i < clips.Length; i++)
            clips[i] = ReadClip(reader);
        if (frames.Length == 1)
        {
            var still = MeshTools.ShareCorners(new Mesh { Name = name, Positions = frames[0], Colors = colors, Indices = [.. Enumerable.Range(0, colors.Length)] });
            still.FarIndices = far;
            still.NearIndices = near;
            return new Model { Mesh = still, Frames = [], Clips = clips };
        }

        var (corners, indices) = Join(frames, colors, parts);
        var outwards = Outwards(frames[0], parts);
        frames = Array.ConvertAll(frames, frame => Array.ConvertAll(corners, corner => frame[corner]));
        var mesh = new Mesh
        {
            Name = name,
            Positions = frames[0],
            Colors = Array.ConvertAll(corners, corner => colors[corner]),
            Normals = Array.ConvertAll(corners, corner => outwards[corner]),
            Indices = indices,
            KeepsIndices = true,
        };
        return new Model { Mesh = mesh, Frames = frames, Clips = clips };
    }

    /// <summary>
    /// Lets the mesh free its arrays after they have been uploaded to the graphics device. This saves memory. If the arrays are needed again, they
    /// are read from the file. Does nothing if the model is animated.
    /// </summary>
    internal void ReadAgainFrom(PackedFile file)
    {
        if (Frames.Length > 0)
            return;
        File = file;

        // The lambda must use a property of this model, such as File, so that the mesh keeps the model in memory. When a bundle is closed, a model's
        // file remains available only if the model is still in memory. Without the file, the mesh couldn't be read again.
        Mesh.ReadAgain = () => Read(File.Unpack(), Mesh.Name).Mesh;
    }

    /// <summary>Creates a node that shows the model and can play its clips.</summary>
    public Node Place(Node? parent = null)
    {
        var node = new Node(Mesh.Name, parent);
        node.Add(new MeshRenderer { Mesh = Mesh });
        if (Frames.Length == 0)
            return node;
        node.Add(new MeshFrames { Model = this });
        node.Add(new ClipPlayer { Clips = [.. Clips], IsScaled = true });
        return node;
    }

    /// <summary>
    /// Merges duplicate vertices. Vertices are duplicates if they belong to the same part and have the same color and the same position in every
    /// frame.
    /// </summary>
    /// <returns>Corners contains the old index of each remaining vertex. Indices contains the new index for each old vertex.</returns>
    private static (int[] Corners, int[] Indices) Join(Vector3[][] frames, uint[] colors, ushort[] parts)
    {
        var kept = new List<int>();
        var places = new Dictionary<(uint, ushort, Vector3), List<int>>();
        var indices = new int[colors.Length];
        for (var i = 0; i < indices.Length; i++)
        {
            var key = (colors[i], parts[i / 3], frames[0][i]);
            if (!places.TryGetValue(key, out var near))
                places[key] = near = [];
            var corner = i;
            var found = near.FindIndex(other => Array.TrueForAll(frames, frame => frame[kept[other]] == frame[corner]));
            if (found < 0)
            {
                found = near.Count;
                near.Add(kept.Count);
                kept.Add(i);
            }

            indices[i] = near[found];
        }

        return ([.. kept], indices);
    }

    /// <summary>
    /// Returns a direction for each vertex: away from the center of the part to which the vertex belongs. The outline of a figure is drawn as a
    /// slightly larger copy of the figure. For this copy, the vertices are moved in these directions.
    /// </summary>
    private static Vector3[] Outwards(Vector3[] corners, ushort[] parts)
    {
        var middles = new Dictionary<ushort, (Vector3 Sum, int Count)>();
        for (var i = 0; i < corners.Length; i++)
        {
            var (sum, count) = middles.GetValueOrDefault(parts[i / 3]);
            middles[parts[i / 3]] = (sum + corners[i], count + 1);
        }

        var ways = new Vector3[corners.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            var (sum, count) = middles[parts[i / 3]];
            var way = corners[i] - sum / count;
            ways[i] = way == Vector3.Zero ? way : Vector3.Normalize(way);
        }

        return ways;
    }

    private static Vector3[] ReadCorners(BinaryReader reader, int count, float scale)
    {
        var corners = new Vector3[count];
        for (var i = 0; i < count; i++)
            corners[i] = new Vector3(reader.ReadInt16(), reader.ReadInt16(), reader.ReadInt16()) * scale;
        return corners;
    }

    private static MotionClip ReadClip(BinaryReader reader)
    {
        var name = reader.ReadString();
        var (first, last) = (reader.ReadUInt16(), reader.ReadUInt16());
        var length = Math.Max(1, last - first) / reader.ReadSingle();
        var clip = new MotionClip(name, length) { Loops = reader.ReadBoolean() };
        clip.Tracks.Add(new MotionTrack("", MotionProperty.Frame, [new MotionKey(0, first), new MotionKey(length, last)]));
        return clip;
    }
}
