using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Calculates the positions and sizes of nodes from a layout file. They can depend on the parent node: the width <c>w-40</c> is the parent's width
/// minus 40, and the position <c>right-24</c> is 24 to the left of the parent's right edge.
/// </summary>
internal static class LayoutMeasure
{
    public static Vector2 Place(LayoutLine line, Vector2 room) => new(Sum(line.X, room, line), Sum(line.Y, room, line));

    public static Vector2 Size(LayoutLine line, LayoutLine? part, Vector2 room)
    {
        if (line.Has("full"))
            return room;

        // If the line contains no size, use the default size of the reusable part that the line creates.
        var source = line.Width.Length > 0 ? line : part;
        if (source == null)
            return Vector2.Zero;
        return source.Has("full") ? room : new Vector2(Sum(source.Width, room, line), Sum(source.Height, room, line));
    }

    private static float Sum(ReadOnlySpan<char> text, Vector2 room, LayoutLine line)
    {
        if (text.Length == 0)
            return 0;
        var sign = text.LastIndexOfAny('+', '-');
        if (sign < 0)
            return Product(text, room, line);
        var last = Product(text[(sign + 1)..], room, line);
        return Sum(text[..sign], room, line) + (text[sign] == '-' ? -last : last);
    }

    private static float Product(ReadOnlySpan<char> text, Vector2 room, LayoutLine line)
    {
        var sign = text.LastIndexOfAny('*', '/');
        if (sign < 0)
            return Term(text, room, line);
        var last = Term(text[(sign + 1)..], room, line);
        return text[sign] == '*' ? Product(text[..sign], room, line) * last : Product(text[..sign], room, line) / last;
    }

    private static float Term(ReadOnlySpan<char> text, Vector2 room, LayoutLine line) => text switch
    {
        "w" => room.X,
        "h" => room.Y,
        "left" => -room.X / 2,
        "right" => room.X / 2,
        "bottom" => -room.Y / 2,
        "top" => room.Y / 2,
        _ => LayoutValues.Number(text, line),
    };
}
