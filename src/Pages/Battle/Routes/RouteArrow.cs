using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>A route on the map: small arrowheads that move along a smooth line, and a large one at its end.</summary>
public sealed class RouteArrow : Sprite
{
    private const float Spacing = 26;
    private const float UnitsPerSecond = 36;
    private const float HeadScale = 2;

    private CurvePath? path;

    /// <summary>The visible part of the route, given as two distances from its start.</summary>
    private (float From, float To) stretch;

    /// <summary>
    /// The points of the route: x and y of the first point, then x and y of the second point, and so on. Only layout files set this property.
    /// </summary>
    public float[] Through
    {
        get => [];
        set => Draw([.. value.Chunk(2).Select(static point => new Vector2(point))]);
    }

    public bool IsDrawn => path != null;

    /// <param name="atStart">Length left free for an icon at the start of the route.</param>
    /// <param name="atEnd">Length left free for an icon at the end.</param>
    public void Draw(IReadOnlyList<Vector2> points, float atStart = 0, float atEnd = 0)
    {
        path = points.Count < 2 ? null : new CurvePath([.. points.Select(static point => new Vector3(point, 0))]);
        var length = path?.Length ?? 0;
        stretch = length > atStart + atEnd ? (atStart, length - atEnd) : (0, length);
        Changed();
    }

    protected override void OnUpdate()
    {
        if (IsDrawn)
            Changed();
    }

    protected override void Build(Shape shape, float alpha)
    {
        if (path is not { Length: > 0 })
            return;
        var (start, end) = stretch;
        for (var at = start + (float)(Time.RealNow * UnitsPerSecond % Spacing); at < end - Spacing / 2; at += Spacing)
            AddPointer(shape, alpha * Math.Min(1, (at - start) / Spacing), at / path.Length, 1);
        AddPointer(shape, alpha, end / path.Length, HeadScale);
    }

    private void AddPointer(Shape shape, float alpha, float share, float scale)
    {
        var first = shape.VertexCount;
        base.Build(shape, alpha);
        var place = path!.PointAt(share);
        var along = path.DirectionAt(share) * scale;
        var across = new Vector3(-along.Y, along.X, 0);
        foreach (ref var corner in shape.Corners[first..])
            corner = corner with { Position = place + along * corner.Position.X + across * corner.Position.Y };
    }
}
