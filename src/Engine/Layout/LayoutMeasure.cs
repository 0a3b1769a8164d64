using System.Numerics;

namespace Hufu.Engine;

/// <summary>Works out places and sizes that may be written relative to the node above: <c>right-24,top-20</c>, <c>w-40xh/2</c>.</summary>
internal static class LayoutMeasure
{
    public static Vector2 Place(LayoutLine line, Vector2 room) =>
        new(Place(line.X, "left", "right", room.X, line), Place(line.Y, "bottom", "top", room.Y, line));

    /// <summary>The size a line asks for, or else what its part has by itself.</summary>
    public static Vector2 Size(LayoutLine line, LayoutLine? part, Vector2 room)
    {
        if (line.Has("full"))
            return room;
        var source = line.Width.Length > 0 ? line : part;
        if (source == null)
            return Vector2.Zero;
        return source.Has("full") ? room : new Vector2(Length(source.Width, 'w', room.X, line), Length(source.Height, 'h', room.Y, line));
    }

    private static float Place(string text, string low, string high, float room, LayoutLine line)
    {
        if (text.StartsWith(low, StringComparison.Ordinal))
            return -room / 2 + Offset(text[low.Length..], line);
        if (text.StartsWith(high, StringComparison.Ordinal))
            return room / 2 + Offset(text[high.Length..], line);
        return Offset(text, line);
    }

    private static float Length(string text, char side, float room, LayoutLine line)
    {
        if (text.Length == 0 || text[0] != side)
            return Offset(text, line);
        if (text.Length > 1 && text[1] is '/' or '*')
        {
            var factor = LayoutValues.Number(text[2..], line);
            return text[1] == '/' ? room / factor : room * factor;
        }

        return room + Offset(text[1..], line);
    }

    private static float Offset(string text, LayoutLine line) => text.Length == 0 ? 0 : LayoutValues.Number(text, line);
}
