using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Battles;

/// <summary>
/// The galloping rider that the cavalry charge skill shows. The asset contains the position of each vertex in every frame, and a texture with the
/// colors.
/// </summary>
public static class BakedHorseman
{
    private const string Path = "BattleSfx/Horseman";
    private const short Version = 1;
    private const ushort Frames = 12;

    public static void Add(Package package)
    {
        var poses = Enumerable.Range(0, Frames).Select(frame =>
        {
            var pose = new Solid();
            Soldiers.Build(pose, Troop.Cavalry, Palette.OwnCamp, Move.Run, frame / (float)Frames);
            return pose.Facets;
        }).ToList();
        var colors = poses[0].Select(facet => facet.Color).Distinct().ToList();
        package.Add(Path + "Mesh.bytes", Write(poses, colors));
        package.Add(Path + "Clips.txt", $"runq1,0,{Frames - 1}\n");
        package.Add(Path + "Colors", Strip(colors));
    }

    /// <summary>
    /// Returns a texture with a square of 4 x 4 pixels for each color. With single pixels, neighbouring colors would mix in the smaller mipmaps.
    /// </summary>
    private static SKBitmap Strip(List<SKColor> colors)
    {
        const int side = 4;
        var strip = new SKBitmap(new SKImageInfo(colors.Count * side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        for (var i = 0; i < colors.Count; i++)
            strip.Erase(colors[i], SKRectI.Create(i * side, 0, side, side));
        return strip;
    }

    private static byte[] Write(List<List<Facet>> poses, List<SKColor> colors)
    {
        using var stream = new MemoryStream();
        using var file = new BinaryWriter(stream);
        var corners = checked((ushort)(poses[0].Count * 3));
        file.Write(Version);
        file.Write(corners);
        for (var corner = 0; corner < corners; corner++)
        {
            file.Write((colors.IndexOf(poses[0][corner / 3].Color) + 0.5f) / colors.Count);
            file.Write(0.5f);
        }

        // Write that the mesh has no normals, and that all frames form one animation, which starts at frame 0.
        file.Write(false);
        foreach (var number in (ushort[])[1, 0, Frames])
            file.Write(number);
        foreach (var corner in poses.SelectMany(pose => pose).SelectMany(facet => new[] { facet.A, facet.C, facet.B }))
        {
            file.Write(-corner.X);
            file.Write(corner.Y);
            file.Write(corner.Z);
        }

        file.Write(corners);
        for (ushort corner = 0; corner < corners; corner++)
            file.Write(corner);
        return stream.ToArray();
    }
}
