using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>A route on the map: a file of small pointers that march along a smooth line, and a large one at its end.</summary>
public sealed class RouteArrow : Sprite
{
    private const float Spacing = 26;
    private const float UnitsPerSecond = 36;
    private const float HeadScale = 2;

    private CurvePath? path;

    /// <summary>Room that is left at both ends, for the icons that stand there.</summary>
    private float margin;

    /// <summary>A route that a layout draws, as x and y by turns.</summary>
    public float[] Through
    {
        get => [];
        set => Draw([.. value.Chunk(2).Select(static point => new Vector2(point))]);
    }

    public bool IsDrawn => path != null;

    public void Draw(IReadOnlyList<Vector2> points, float ends = 0)
    {
        path = points.Count < 2 ? null : new CurvePath([.. points.Select(static point => new Vector3(point, 0))]);
        margin = path?.Length > 3 * ends ? ends : 0;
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
        var end = path.Length - margin;
        for (var at = margin + (float)(Time.RealNow * UnitsPerSecond % Spacing); at < end - Spacing / 2; at += Spacing)
            AddPointer(shape, alpha * Math.Min(1, (at - margin) / Spacing), at / path.Length, 1);
        AddPointer(shape, alpha, end / path.Length, HeadScale);
    }

    private void AddPointer(Shape shape, float alpha, float share, float scale)
    {
        var first = shape.VertexCount;
        base.Build(shape, alpha);
        var (place, along) = (path!.PointAt(share), path.DirectionAt(share) * scale);
        var across = new Vector3(-along.Y, along.X, 0);
        foreach (ref var corner in shape.Corners[first..])
            corner = corner with { Position = place + along * corner.Position.X + across * corner.Position.Y };
    }
}
