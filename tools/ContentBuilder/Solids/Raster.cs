using System.Numerics;
using Hufu.ContentBuilder.Build;

namespace Hufu.ContentBuilder.Solids;

/// <summary>Finds out which facet is visible at each sample of a picture, and how far away it is.</summary>
public sealed class Raster
{
    public required float[] Depth { get; init; }
    public required int[] Facet { get; init; }

    private const int SmallPicture = 512 * 512;
    private const int BandHeight = 32;
    private const float NearestW = 0.1f;

    /// <summary>
    /// Tolerance at the edges of a facet, as a fraction of the facet's size. Points that are slightly outside the facet count as inside. Otherwise,
    /// rounding errors would leave gaps between facets.
    /// </summary>
    private const float Rounding = 2e-5f;

    private readonly record struct Piece(Vector3 A, Vector3 B, Vector3 C, int Facet);

    public static Raster Draw(Facet[] facets, Matrix4x4 toScreen, int width, int height)
    {
        var raster = new Raster { Depth = new float[width * height], Facet = new int[width * height] };
        Array.Fill(raster.Depth, float.MaxValue);
        Array.Fill(raster.Facet, -1);

        var pieces = Cut(facets, toScreen, width, height);
        if (width * height <= SmallPicture)
        {
            foreach (var piece in pieces) raster.Fill(piece, width, 0, height);
            return raster;
        }
        Work.For((height + BandHeight - 1) / BandHeight, band =>
        {
            var top = band * BandHeight;
            var bottom = Math.Min(top + BandHeight, height);
            foreach (var piece in pieces) raster.Fill(piece, width, top, bottom);
        });
        return raster;
    }

    /// <summary>Converts the corners of facets to screen positions. Parts of facets that are behind the camera are cut off.</summary>
    private static List<Piece> Cut(Facet[] facets, Matrix4x4 toScreen, int width, int height)
    {
        Vector3 Screen(Vector4 p) =>
            new((p.X / p.W + 1) / 2 * width, (1 - p.Y / p.W) / 2 * height, p.Z / p.W);

        var pieces = new List<Piece>(facets.Length);
        var front = new List<Vector4>(4);
        for (var i = 0; i < facets.Length; i++)
        {
            Vector4[] corners =
            [
                Vector4.Transform(facets[i].A, toScreen),
                Vector4.Transform(facets[i].B, toScreen),
                Vector4.Transform(facets[i].C, toScreen),
            ];
            front.Clear();
            for (var k = 0; k < 3; k++)
            {
                var here = corners[k];
                var next = corners[(k + 1) % 3];
                if (here.W >= NearestW) front.Add(here);
                if (here.W >= NearestW == next.W >= NearestW) continue;
                front.Add(Vector4.Lerp(here, next, (NearestW - here.W) / (next.W - here.W)));
            }
            for (var k = 2; k < front.Count; k++)
                pieces.Add(new Piece(Screen(front[0]), Screen(front[k - 1]), Screen(front[k]), i));
        }
        return pieces;
    }

    private void Fill(Piece piece, int width, int top, int bottom)
    {
        var a = piece.A;
        var b = piece.B;
        var c = piece.C;
        var first = Math.Max(top, (int)MathF.Floor(MathF.Min(a.Y, MathF.Min(b.Y, c.Y))));
        var last = Math.Min(bottom - 1, (int)MathF.Ceiling(MathF.Max(a.Y, MathF.Max(b.Y, c.Y))));
        if (first > last) return;
        var left = Math.Max(0, (int)MathF.Floor(MathF.Min(a.X, MathF.Min(b.X, c.X))));
        var right = Math.Min(width - 1, (int)MathF.Ceiling(MathF.Max(a.X, MathF.Max(b.X, c.X))));
        var area = (b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y);
        if (left > right || MathF.Abs(area) < 1e-6f) return;

        // u tells how near a pixel is to corner a of the triangle: 1 at the corner, 0 on the opposite side. v tells the same for corner b. stepU and
        // stepV are the changes of u and v from one pixel to the next in a row.
        var (stepU, stepV) = ((b.Y - c.Y) / area, (c.Y - a.Y) / area);
        for (var y = first; y <= last; y++)
        {
            var (px, py) = (left + 0.5f, y + 0.5f);
            var u = ((b.X - px) * (c.Y - py) - (c.X - px) * (b.Y - py)) / area;
            var v = ((c.X - px) * (a.Y - py) - (a.X - px) * (c.Y - py)) / area;
            var (from, to) = (0f, (float)(right - left));
            Narrow(u, stepU, ref from, ref to);
            Narrow(v, stepV, ref from, ref to);
            Narrow(1 - u - v, -stepU - stepV, ref from, ref to);
            var (start, end) = ((int)MathF.Max(0, from - 1), (int)MathF.Min(right - left, to + 1));
            u += start * stepU;
            v += start * stepV;
            for (var x = left + start; x <= left + end; x++, u += stepU, v += stepV)
            {
                var w = 1 - u - v;
                if (u < -Rounding || v < -Rounding || w < -Rounding) continue;
                var depth = u * a.Z + v * b.Z + w * c.Z;
                var at = y * width + x;
                if (depth < 0 || depth >= Depth[at]) continue;
                Depth[at] = depth;
                Facet[at] = piece.Facet;
            }
        }
    }
    /// <summary>
    /// Shortens a range of pixels to the part where a value isn't negative. <see cref="Fill"/> uses this to skip pixels outside a triangle.
    /// </summary>
    /// <param name="value">The value at pixel 0.</param>
    /// <param name="step">Change of the value from one pixel to the next. It is the same for all pixels.</param>
    /// <param name="from">Start of the range. Can be between two pixels.</param>
    /// <param name="to">End of the range. If no pixel remains, the end is before the start.</param>
    private static void Narrow(float value, float step, ref float from, ref float to)
    {
        if (step > 0) from = MathF.Max(from, -value / step);
        else if (step < 0) to = MathF.Min(to, -value / step);
        else if (value < 0) to = -2;
    }
}
