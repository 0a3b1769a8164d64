using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>A baked mesh, which contains the positions of its vertices for each frame of an animation. Several figures can share it.</summary>
public sealed class VertexAnimMeshData
{
    private readonly Dictionary<int, (Vector3[] Pos, Vector3[] Normal)> frames = [];
    private (Vector3[] Pos, Vector3[] Normal) frameDefault = ([], []);

    public short Version { get; private set; }

    public string Name { get; private init; } = "";

    public int Num => UV.Length;

    public Vector2[] UV { get; private set; } = [];

    public int[] Triangles { get; private set; } = [];

    public bool HasNormal { get; private set; }

    /// <summary>Reads a baked mesh from the contents of a file.</summary>
    /// <remarks>The file contains, in this order: a version number, the number of vertices, their texture coordinates, whether there are normals,
    /// groups of frames, and the triangles. Whole numbers have 16 bits, all others are floats, both little-endian.</remarks>
    /// <exception cref="InvalidDataException">The file is too short, contains a frame twice, or refers to a vertex that doesn't exist.</exception>
    public static VertexAnimMeshData LoadAnimMeshData(byte[] data, string name = "")
    {
        var mesh = new VertexAnimMeshData { Name = name };
        try
        {
            using var reader = new BinaryReader(new MemoryStream(data));
            mesh.Read(reader);
        }
        catch (EndOfStreamException)
        {
            throw new InvalidDataException($"The baked mesh '{name}' is shorter than it says.");
        }

        return mesh;
    }

    public void Scale(float scale)
    {
        foreach (var (positions, _) in frames.Values)
        {
            foreach (ref var position in positions.AsSpan())
                position *= scale;
        }
    }

    public Vector3[] getPosDefault() => frameDefault.Pos;

    public Vector3[] getNormalDefault() => frameDefault.Normal;

    public Vector3[] getPos(int frame) => Find(frame).Pos;

    public Vector3[] getNormal(int frame) => Find(frame).Normal;

    private static Vector3 ReadVector(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    private (Vector3[] Pos, Vector3[] Normal) Find(int frame)
    {
        if (frames.TryGetValue(frame, out var found))
            return found;
        Log.Warning($"Vertex animation mesh {Name} miss frame {frame} data");
        return frameDefault;
    }

    private void Read(BinaryReader reader)
    {
        Version = reader.ReadInt16();
        UV = new Vector2[reader.ReadUInt16()];
        foreach (ref var uv in UV.AsSpan())
            uv = new Vector2(reader.ReadSingle(), reader.ReadSingle());
        HasNormal = reader.ReadByte() != 0;
        for (int groups = reader.ReadUInt16(); groups > 0; groups--)
            ReadGroup(reader);
        Triangles = new int[reader.ReadUInt16()];
        foreach (ref var corner in Triangles.AsSpan())
            corner = reader.ReadUInt16();
        if (Triangles.Length % 3 != 0 || Array.Exists(Triangles, corner => corner >= Num))
            throw new InvalidDataException($"The triangles of the baked mesh '{Name}' don't fit its corners.");
    }

    private void ReadGroup(BinaryReader reader)
    {
        var first = reader.ReadUInt16();
        var count = reader.ReadUInt16();
        for (int number = first; number < first + count; number++)
        {
            var frame = (Pos: new Vector3[Num], Normal: new Vector3[Num]);
            for (var i = 0; i < Num; i++)
            {
                frame.Pos[i] = ReadVector(reader);
                frame.Normal[i] = HasNormal ? ReadVector(reader) : default;
            }

            if (!frames.TryAdd(number, frame))
                throw new InvalidDataException($"The baked mesh '{Name}' has frame {number} twice.");
            if (number == first)
                frameDefault = frame;
        }
    }
}
