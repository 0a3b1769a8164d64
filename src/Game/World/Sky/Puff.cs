using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>Builds flat shapes that fade out towards their edges, such as the shadows under figures.</summary>
internal static class Puff
{
    private const int Sides = 18;

    /// <summary>Builds a mesh of one or more ellipses. Each has the full color in its inner part and fades out towards its edge.</summary>
    /// <param name="core">Size of the inner part, as a fraction of the ellipse's size.</param>
    /// <param name="rounds">Center of each ellipse, and half its size along x and z.</param>
    public static Mesh Make(Color color, float core, params ReadOnlySpan<(Vector3 Middle, float X, float Z)> rounds)
    {
        const int corners = Sides * 2 + 1;
        var mesh = new Mesh { Positions = new Vector3[rounds.Length * corners], Colors = new uint[rounds.Length * corners], Indices = new int[rounds.Length * Sides * 9] };
        var index = 0;
        for (var round = 0; round < rounds.Length; round++)
        {
            var (middle, x, z) = rounds[round];
            var first = round * corners;
            mesh.Positions[first] = middle;
            mesh.Colors[first] = color.Packed;
            for (var i = 0; i < Sides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sides);
                var inner = first + 1 + i;
                var next = first + 1 + (i + 1) % Sides;
                mesh.Positions[inner] = middle + new Vector3(cos * x, 0, sin * z) * core;
                mesh.Positions[inner + Sides] = middle + new Vector3(cos * x, 0, sin * z);
                mesh.Colors[inner] = color.Packed;
                mesh.Colors[inner + Sides] = color.WithAlpha(0).Packed;
                foreach (var corner in (ReadOnlySpan<int>)[first, next, inner, inner, next, next + Sides, inner, next + Sides, inner + Sides])
                    mesh.Indices[index++] = corner;
            }
        }

        return mesh;
    }
}
