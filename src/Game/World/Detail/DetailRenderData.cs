using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>
/// The plants of one kind near the camera, as a single mesh. When the camera moves, the mesh is filled again, but each plant stays at its place.
/// </summary>
public sealed class DetailRenderData(DetailConfigData config, Texture map, DetailGenerateSettingData settings)
{
    /// <summary>Despite its name, this is the maximum number of vertex indices in the mesh. Each triangle has three of them.</summary>
    public const int NUM_MAX_TRIANGLES = 65000;

    private const int MostPlants = (NUM_MAX_TRIANGLES + 5) / 6;

    private static readonly Vector3[] uvs = [.. Enumerable.Range(0, MostPlants * 4).Select(static corner => new Vector3(corner / 2 % 2, corner % 2, 0))];
    private static readonly int[] indices = [.. Enumerable.Range(0, MostPlants).SelectMany(static plant => new[] { 0, 1, 2, 1, 3, 2 }.Select(corner => plant * 4 + corner))];

    private readonly byte[]? dots = map.Pixels;

    /// <summary>
    /// The plants as flat pictures that always face the camera. Each picture has four vertices, one for each corner. All four vertices are stored at
    /// the plant's foot. The shader moves them to the corners. The tangents tell the shader how far each corner is from the foot, sideways and
    /// upwards.
    /// </summary>
    public Mesh Mesh { get; } = new()
    {
        Positions = new Vector3[MostPlants * 4], Tangents = new Vector4[MostPlants * 4], Uvs = uvs, Indices = indices, VertexCount = 0, IndexCount = 0,
    };

    /// <summary>Fills the mesh with the plants of a rectangular area. Both parameters contain x and z.</summary>
    public void generateDetailMesh(Vector2 areaMin, Vector2 areaSize)
    {
        var least = settings.GenerateTreeAreaMin;
        var most = settings.GenerateTreeAreaMin + settings.GenerateTreeAreaSize;
        var (low, high) = (Vector2.Clamp(areaMin, least, most), Vector2.Clamp(areaMin + areaSize, least, most));
        var dot = settings.GenerateTreeAreaSize / new Vector2(map.Width, map.Height);
        var (first, last) = ((low - least) / dot, Vector2.Min((high - least) / dot, new Vector2(map.Width - 1, map.Height - 1)));
        var fullCount = Math.Max(1, (int)(dot.X * dot.Y * settings.NumDetailPerUnit));
        Mesh.VertexCount = 0;
        Mesh.IndexCount = 0;
        Mesh.Changed();
        for (var x = (int)first.X; x <= last.X; x++)
        {
            for (var z = (int)first.Y; z <= last.Y; z++)
            {
                var seed = (uint)(x + z * map.Width);
                for (var left = (int)(DensityAt(x, z) * fullCount * settings.DetailDensity); left > 0; left--)
                {
                    var at = least + dot * new Vector2(x + Next(ref seed), z + Next(ref seed));
                    var size = new Vector2(Between(config.Width, ref seed), Between(config.Height, ref seed));
                    if (at == Vector2.Clamp(at, low, high) && HeightField.Current.GroundAt(at.X, at.Y) is { } ground && !Add(new Vector3(at.X, ground, at.Y), size))
                        return;
                }
            }
        }
    }

    /// <summary>Returns the next random number, from 0 up to but not including 1.</summary>
    private static float Next(ref uint seed)
    {
        seed = seed * 747796405 + 2891336453;
        var mixed = (seed >> (int)(seed >> 28) + 4 ^ seed) * 277803737;
        return ((mixed >> 22 ^ mixed) >> 8) / (float)(1 << 24);
    }

    private static float Between(Vector2 bounds, ref uint seed) => float.Lerp(bounds.X, bounds.Y, Next(ref seed));

    /// <summary>Returns how densely the plants grow at a pixel of the map, from 0 to 1.</summary>
    /// <param name="z">Row of the pixel, counted from the south. In the picture itself, the first row is the northernmost one.</param>
    private float DensityAt(int x, int z) =>
        dots != null && config.ChannelIdx is >= 0 and <= 3 ? dots[((map.Height - 1 - z) * map.Width + x) * 4 + config.ChannelIdx] / 255f : 0;

    private bool Add(Vector3 foot, Vector2 size)
    {
        if (Mesh.IndexCount >= NUM_MAX_TRIANGLES)
        {
            Log.Warning($"Detail {config.ChannelIdx}, map {config.Map} has more than {NUM_MAX_TRIANGLES} triangles");
            return false;
        }

        for (var corner = Mesh.VertexCount; corner < Mesh.VertexCount + 4; corner++)
        {
            Mesh.Tangents[corner] = new Vector4((uvs[corner].X - 0.5f) * size.X, uvs[corner].Y * size.Y, 0, 0);
            Mesh.Positions[corner] = foot;
        }

        Mesh.VertexCount += 4;
        Mesh.IndexCount += 6;
        return true;
    }
}
