using System.Numerics;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// Simplifies the ground for the distant view by removing corners that make hardly any difference. Corners at the edge of a block stay, so that
/// neighbouring blocks fit together.
/// </summary>
public sealed class FarGround
{
    /// <summary>
    /// Limit for removing corners of the ground's triangles. A corner is only removed if this changes the ground's colors by less than the limit.
    /// With a higher limit, the distant ground consists of fewer triangles, but looks less like the original.
    /// </summary>
    private const float MostChange = 3;

    /// <summary>
    /// Minimum color difference between neighbouring triangles that counts as a visible line, such as the shore. Simplifying the ground removes many
    /// corners, but none on such a line. The line therefore keeps its shape.
    /// </summary>
    private const float Contrast = 0.35f;

    /// <summary>Minimum area of a facet. Smaller ones could be so narrow that gaps appear in the ground.</summary>
    private const float LeastArea = 1;

    private readonly GroundPicture picture;
    private readonly List<Vector3> corners = [];

    /// <summary>For each corner in <see cref="corners"/>, the triangles of the ground that meet there.</summary>
    private readonly List<List<Piece>> around = [];
    private readonly bool[] isFixed;

    /// <summary>
    /// For each corner, how often the triangles around it have changed. <see cref="Reduce"/> uses this number to skip outdated entries in its queue.
    /// </summary>
    private readonly int[] changes;

    private FarGround(IReadOnlyList<Facet> ground, GroundPicture picture)
    {
        this.picture = picture;
        var known = new Dictionary<Vector3, int>();
        foreach (var facet in ground) Add(new Piece(Corner(facet.A), Corner(facet.B), Corner(facet.C), facet.Color, 0));
        changes = new int[corners.Count];
        isFixed = [.. Enumerable.Range(0, corners.Count).Select(corner => IsAtEdge(corner) || IsOnLine(corner))];

        int Corner(Vector3 place)
        {
            if (known.TryGetValue(place, out var corner)) return corner;
            corners.Add(place);
            around.Add([]);
            return known[place] = corners.Count - 1;
        }
    }

    public static IEnumerable<Facet> Find(IReadOnlyList<Facet> ground, GroundPicture picture)
    {
        var far = new FarGround(ground, picture);
        far.Reduce();
        return far.around.SelectMany(static pieces => pieces).Distinct().Select(far.FacetOf);
    }

    /// <summary>
    /// Removes the corners that the distant view doesn't need, one after another. Always continues with the corner whose removal changes the look of
    /// the ground least.
    /// </summary>
    private void Reduce()
    {
        var queue = new PriorityQueue<(int Corner, int Heir, int Change), float>();
        for (var corner = 0; corner < corners.Count; corner++) Weigh(corner);
        while (queue.TryDequeue(out var next, out _))
        {
            if (next.Change != changes[next.Corner]) continue;
            int[] touched = [next.Corner, .. Neighbours(next.Corner)];
            var larger = PiecesAfterMerge(next.Corner, next.Heir)!;
            foreach (var piece in around[next.Corner].ToArray()) Remove(piece);
            foreach (var piece in larger) Add(piece);
            foreach (var corner in touched) changes[corner]++;
            foreach (var corner in touched) Weigh(corner);
        }

        // Adds a corner to the queue of corners to remove. A corner is removed by merging it with a neighbour. The queue therefore also stores the
        // best neighbour for this: the one with which the ground's colors change least. If the colors would change too much with every neighbour, the
        // corner isn't added.
        void Weigh(int corner)
        {
            if (isFixed[corner] || around[corner].Count == 0) return;
            var least = MostChange;
            var heir = -1;
            var faults = around[corner].Sum(static piece => piece.Fault);
            foreach (var other in Neighbours(corner))
            {
                if (PiecesAfterMerge(corner, other)?.Sum(static piece => piece.Fault) - faults is { } change && change < least)
                {
                    least = change;
                    heir = other;
                }
            }
            if (heir >= 0) queue.Enqueue((corner, heir, changes[corner]), least);
        }
    }

    /// <summary>Returns the triangles that fill the gap when a corner is removed. Returns null if the corner can't be removed this way.</summary>
    /// <param name="corner">The corner to remove.</param>
    /// <param name="heir">The neighbouring corner where all the new triangles meet.</param>
    private List<Piece>? PiecesAfterMerge(int corner, int heir)
    {
        // Only merge two corners that have exactly two common neighbours. Otherwise, the ground could overlap itself.
        if (Neighbours(corner).Intersect(Neighbours(heir)).Count() != 2) return null;
        var pieces = new List<Piece>();
        foreach (var piece in around[corner])
        {
            if (piece.Has(heir)) continue;
            var larger = piece.With(corner, heir);
            if (Area(larger) < LeastArea || picture.Cover(FacetOf(larger)) is not var (facet, fault)) return null;
            pieces.Add(larger with { Color = facet.Color, Fault = fault });
        }
        return pieces;
    }

    private void Add(Piece piece)
    {
        foreach (var corner in piece.Corners) around[corner].Add(piece);
    }

    private void Remove(Piece piece)
    {
        foreach (var corner in piece.Corners) around[corner].Remove(piece);
    }

    private Facet FacetOf(Piece piece) => new(corners[piece.A], corners[piece.B], corners[piece.C], piece.Color, 0);

    /// <summary>Returns the area of a facet as seen from above. It is negative if the facet faces down.</summary>
    private float Area(Piece piece)
    {
        var a = corners[piece.A];
        var b = corners[piece.B];
        var c = corners[piece.C];
        return ((b.X - a.X) * (c.Z - a.Z) - (b.Z - a.Z) * (c.X - a.X)) / 2;
    }

    private bool IsAtEdge(int corner) => Neighbours(corner).Any(other => around[corner].Count(piece => piece.Has(other)) != 2);

    private bool IsOnLine(int corner)
    {
        var colors = around[corner].Select(static piece => new Vector3(piece.Color.Red, piece.Color.Green, piece.Color.Blue) / 255).ToArray();
        return colors.Any(color => Vector3.Distance(color, colors[0]) > Contrast);
    }

    private IEnumerable<int> Neighbours(int corner) => around[corner].SelectMany(static piece => piece.Corners).Where(other => other != corner).Distinct();

    /// <summary>A triangle of the ground. A, B and C are the indices of its corners.</summary>
    /// <param name="Fault">How much the triangle's color differs from the original ground in the same place. 0 if there is no difference.</param>
    private sealed record Piece(int A, int B, int C, SKColor Color, float Fault)
    {
        public int[] Corners => [A, B, C];

        public bool Has(int corner) => corner == A || corner == B || corner == C;

        public Piece With(int corner, int heir)
        {
            return new Piece(Kept(A), Kept(B), Kept(C), Color, 0);

            int Kept(int own) => own == corner ? heir : own;
        }
    }
}
