using System.Numerics;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>A drawn scene and where its points lie in the picture.</summary>
public sealed record View(SKBitmap Picture, Func<Vector3, SKPoint> Project)
{
    public static View Draw(Solid solid, Camera camera, Light light, int width = 1920, int height = 1080,
        float corners = 2.5f)
    {
        var renderer = new Renderer(width, height, camera, light) { CornerRadius = corners };
        return new View(renderer.Draw(solid.Facets), renderer.Project);
    }
}
