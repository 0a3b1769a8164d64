using System.Numerics;

namespace Hufu.ContentBuilder.Solids;

/// <summary>
/// Finds facets that are also visible from behind, for example those of flags and sails. The game only draws the front of a facet, so each of these
/// needs a second facet for its back.
/// </summary>
internal static class Sheets
{
    /// <summary>
    /// Thin sheets, such as flags, have a ratio of volume / area^1.5 below this limit. The ratio is about 0 for a flag and 0.07 for a cube. It
    /// doesn't depend on the size of the object.
    /// </summary>
    private const float LeastRoom = 0.02f;

    /// <summary>
    /// Cosine of 60 degrees. If a facet of a thin sheet faces up and its slope is below 60 degrees, the facet counts as ground. It then gets no
    /// second facet for its back, because nobody sees the ground from below.
    /// </summary>
    private const float Flat = 0.5f;

    /// <summary>Returns the indexes of the facets that can be seen from behind, such as those of a flag.</summary>
    /// <param name="corners">The corners of all facets, three for each facet.</param>
    public static List<int> Find(Vector3[] corners)
    {
        var facets = corners.Length / 3;
        var edges = new Dictionary<(Vector3, Vector3), int>(corners.Length);
        for (var i = 0; i < corners.Length; i++)
            edges[(corners[i], corners[Next(i)])] = i / 3;

        // Group the facets into pieces. Facets that share an edge belong to the same piece.
        var pieces = new int[facets];
        for (var i = 0; i < facets; i++)
            pieces[i] = i;
        var isOpen = new bool[facets];
        for (var i = 0; i < corners.Length; i++)
        {
            if (edges.TryGetValue((corners[Next(i)], corners[i]), out var neighbour))
                pieces[PieceOf(pieces, i / 3)] = PieceOf(pieces, neighbour);
            else
                isOpen[i / 3] = true;
        }

        var middles = new Vector3[facets];
        var counts = new int[facets];
        var hasHole = new bool[facets];
        for (var i = 0; i < facets; i++)
        {
            var piece = PieceOf(pieces, i);
            middles[piece] += corners[i * 3];
            counts[piece]++;
            hasHole[piece] |= isOpen[i];
        }

        var room = new float[facets];
        var surface = new float[facets];
        for (var i = 0; i < facets; i++)
        {
            var piece = PieceOf(pieces, i);
            var across = Across(corners, i);
            room[piece] += Vector3.Dot(corners[i * 3] - middles[piece] / counts[piece], across) / 6;
            surface[piece] += across.Length() / 2;
        }

        var found = new List<int>();
        for (var i = 0; i < facets; i++)
        {
            var piece = PieceOf(pieces, i);
            var share = room[piece] / MathF.Pow(surface[piece], 1.5f);
            var across = Across(corners, i);
            var isFacingUp = across.Y > across.Length() * Flat;
            var isSheet = hasHole[piece] && share < LeastRoom;

            // A closed body whose facets face inwards also needs back sides. The game only draws the front of a facet, so the outside of the body
            // would be missing. Such a body can be recognized by its calculated volume, which is negative.
            var isInsideOut = !hasHole[piece] && share < -LeastRoom;
            if ((isSheet && !isFacingUp) || isInsideOut)
                found.Add(i);
        }

        return found;
    }

    private static int Next(int corner) => corner % 3 == 2 ? corner - 2 : corner + 1;

    /// <summary>Returns the normal of a facet. Its length is twice the facet's area.</summary>
    private static Vector3 Across(Vector3[] corners, int facet)
    {
        var first = corners[facet * 3];
        return Vector3.Cross(corners[facet * 3 + 1] - first, corners[facet * 3 + 2] - first);
    }

    private static int PieceOf(int[] pieces, int facet)
    {
        while (pieces[facet] != facet)
            facet = pieces[facet] = pieces[pieces[facet]];
        return facet;
    }
}
