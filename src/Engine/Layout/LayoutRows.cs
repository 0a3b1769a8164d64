using System.Numerics;

namespace Hufu.Engine;

/// <summary>Arranges the nodes of a layout in a row, in a column or in a grid.</summary>
internal static class LayoutRows
{
    public static bool IsRow(string kind) => kind is "row" or "col" or "cells";

    public static List<Node> Build(LayoutLine line, Vector2 room, Func<LayoutLine, List<Node>> build)
    {
        var made = new List<Node>();
        foreach (var child in line.Children)
            made.AddRange(build(child));

        var distance = line.Value("gap") ?? "0";
        var gap = distance.Contains(',') ? LayoutValues.Pair(distance, line) : new Vector2(LayoutValues.Number(distance, line));
        var nodesPerRow = line.Kind switch
        {
            "row" => int.MaxValue,
            "col" => 1,
            _ => (int)LayoutValues.Number(line.Value("per") ?? "1", line),
        };

        var places = new Vector2[made.Count];
        var cursor = Vector2.Zero;
        var rowHeight = 0f;
        for (var i = 0; i < made.Count; i++)
        {
            var size = (made[i].Get<Widget>()?.Size ?? Vector2.Zero) * made[i].LocalScale.X;
            if (i % nodesPerRow == 0 && i > 0)
                cursor = new Vector2(0, cursor.Y - rowHeight / 2 - gap.Y - size.Y / 2);
            else if (i > 0)
                cursor.X += size.X / 2;
            rowHeight = i % nodesPerRow == 0 ? size.Y : Math.Max(rowHeight, size.Y);
            places[i] = cursor;
            cursor.X += size.X / 2 + gap.X;
        }

        var start = LayoutMeasure.Place(line, room);

        // The flag "center" centers the whole group on the given position. Without this flag, the first node is at the position.
        if (line.Has("center") && made.Count > 0)
        {
            var low = places.Aggregate(Vector2.Min);
            var high = places.Aggregate(Vector2.Max);
            start -= (low + high) / 2;
        }

        for (var i = 0; i < made.Count; i++)
            made[i].LocalPosition += new Vector3(start + places[i], 0);
        return made;
    }
}
