using System.Globalization;
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Lays pale mist around the mountains, so that their summits stand above it.</summary>
public sealed class WorldMist : Component
{
    /// <summary>Mist lies at this share of a mountain's height and reaches a little beyond its foot.</summary>
    private const float Height = 0.17f;
    private const float Reach = 1.45f;

    private static readonly Material look = new("World/Mist");

    protected override void OnWake()
    {
        var shape = Puff.Make(
            Color.Parse("F6F0DF").WithAlpha(0.42f), 0.3f, (default, 1.15f, 0.85f));
        foreach (var line in AssetBundleManager.LoadAsset<string>("world", "mountains.txt")!.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            // x and z of the summit, radius, height
            var values = Array.ConvertAll(line.Split(' '), static word => float.Parse(word, CultureInfo.InvariantCulture));
            var node = new Node("Mist", Node)
            {
                LocalPosition = new Vector3(values[0], values[3] * Height, values[1]),
                LocalScale = new Vector3(values[2] * Reach),
            };
            node.Add(new MeshRenderer { Mesh = shape, Material = look, CastsShadow = false });
        }
    }
}
