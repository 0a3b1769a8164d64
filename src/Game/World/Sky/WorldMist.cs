using System.Globalization;
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Places pale mist behind each mountain, so that its summit stands out from the mountain behind it.</summary>
public sealed class WorldMist : Component
{
    /// <summary>
    /// Height of the mist behind a mountain, as a fraction of the mountain's height. The mist is never lower than <see cref="Lowest"/>, so that it
    /// stays above the trees.
    /// </summary>
    private const float Height = 0.36f;
    private const float Lowest = 38;

    /// <summary>Half the size of the mist along x and z, as a multiple of the mountain's radius.</summary>
    private static readonly Vector2 reach = new(1.5f, 0.7f);
    private const float Behind = 0.45f;

    private const int Corners = 11;
    private const float Thickness = 0.5f;
    private const float FadeHeight = 24;

    private static readonly Material look = new("World/Mist");
    private static readonly Color pale = Color.Parse("EEFAF8");
    private static readonly int[] grid = Util.GenerateTerrainMeshTriangles(Corners, Corners, ccw: true);

    protected override void OnStart()
    {
        foreach (var line in AssetBundleManager.LoadAsset<string>("world", "mountains.txt")!.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            // Each line contains x and z of a summit, and the mountain's radius and height.
            var values = Array.ConvertAll(line.Split(' '), static word => float.Parse(word, CultureInfo.InvariantCulture));
            var middle = new Vector3(values[0], MathF.Max(Lowest, values[3] * Height), values[1] + values[2] * Behind);
            new Node("Mist", Node).Add(new MeshRenderer { Mesh = Bank(middle, reach * values[2]), Material = look, CastsShadow = false });
        }
    }

    private static Mesh Bank(Vector3 middle, Vector2 size)
    {
        var mesh = new Mesh { Positions = new Vector3[Corners * Corners], Colors = new uint[Corners * Corners] };
        for (var i = 0; i < mesh.Positions.Length; i++)
        {
            var aside = new Vector2(i % Corners, i / Corners) * 2 / (Corners - 1) - Vector2.One;
            var place = mesh.Positions[i] = middle + new Vector3(aside.X * size.X, 0, aside.Y * size.Y);
            var inner = MathF.Max(0, 1 - aside.LengthSquared());

            // The mist fades out near the ground, so that there is no hard line where it meets a slope.
            var free = Math.Clamp((place.Y - Util.GetPointOnLand(place).Y) / FadeHeight, 0, 1);
            mesh.Colors[i] = pale.WithAlpha(Thickness * inner * inner * free).Packed;
        }

        mesh.Indices = [.. grid.Chunk(3).Where(facet => facet.Any(corner => mesh.Colors[corner] >> 24 > 0)).SelectMany(static facet => facet)];
        return mesh;
    }
}
