using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>One war on a map: a line of arrows from the attacking city to the besieged one.</summary>
public sealed class MapWarMark : Component
{
    /// <summary>Number of arrows per unit of length. 0.05 means one arrow every 20 units.</summary>
    private const float PATH_LINE_UV_WIDTH_SCALE = 0.05f;

    private static Texture? arrows;

    /// <summary>The image that shows the line of arrows. Its node is at the line's beginning.</summary>
    public Image PathLine;

    public Node? TargetCityEff;

    /// <param name="share">How much of the distance the line covers, from its beginning.</param>
    public void Show(Vector3 from, Vector3 to, float share = 1)
    {
        var way = to - from;
        var length = way.Length() * share;
        PathLine.Texture = arrows ??= ResourceManager.getTexture("WorldMap/WarArrow") is { } arrow
            ? new Texture(arrow.Width, arrow.Height, arrow.Pixels) { Name = arrow.Name, IsMultiplied = arrow.IsMultiplied, Repeats = true }
            : null;
        PathLine.Width = (int)length;
        PathLine.Uv = new Rect(0, 0, length * PATH_LINE_UV_WIDTH_SCALE, 1);
        PathLine.Node.LocalPosition = from;
        PathLine.Node.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X));
        TargetCityEff?.LocalPosition = to;
    }
}
