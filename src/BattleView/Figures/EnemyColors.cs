using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Converts the colors of 3D models for the enemy's army. Without this, both armies would have the colors of the player's side. The new colors are
/// read from a texture, the color map.
/// </summary>
internal sealed class EnemyColors(Texture map)
{
    /// <summary>
    /// Number of shades of red, of green and of blue in the color map. The map has one pixel for each combination of these shades. It consists of 16
    /// squares side by side, one for each shade of blue. Within a square, red changes from column to column, and green from row to row.
    /// </summary>
    private const int Steps = 16;

    private readonly byte[] pixels = map.Pixels!;

    /// <summary>Converts a color of the player's soldiers to the matching color for enemy soldiers.</summary>
    public uint Of(uint color)
    {
        var place = new Vector3(color & 255, color >> 8 & 255, color >> 16 & 255) * ((Steps - 1) / 255f);
        var low = new Vector3(MathF.Floor(place.X), MathF.Floor(place.Y), MathF.Floor(place.Z));
        var mixed = Vector3.Zero;
        for (var corner = 0; corner < 8; corner++)
        {
            var step = low + new Vector3(corner & 1, corner >> 1 & 1, corner >> 2);
            var nearness = Vector3.One - Vector3.Abs(step - place);
            mixed += At(Vector3.Min(step, new Vector3(Steps - 1))) * (nearness.X * nearness.Y * nearness.Z);
        }

        return color & 0xFF000000 | (uint)MathF.Round(mixed.Z) << 16 | (uint)MathF.Round(mixed.Y) << 8 | (uint)MathF.Round(mixed.X);
    }

    private Vector3 At(Vector3 step)
    {
        var at = ((int)step.Y * Steps * Steps + (int)step.Z * Steps + (int)step.X) * 4;
        return new Vector3(pixels[at], pixels[at + 1], pixels[at + 2]);
    }
}
