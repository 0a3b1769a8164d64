using System.Text.RegularExpressions;
using Hufu.Engine;

namespace Hufu.Tests.Shared;

/// <summary>Finds flaws on the screen, such as missing pictures or texts that don't fit.</summary>
public static partial class ScreenCheck
{
    /// <summary>If a text must be shrunk below this font size to fit, it counts as too long.</summary>
    private const float SmallestReadable = 14;

    public static IEnumerable<string> Flaws(IEnumerable<Widget> widgets) =>
        from widget in widgets
        where widget.IsRunning && widget.VisibleAlpha > 0
        let flaw = FlawOf(widget)
        where flaw != null
        select $"{flaw} at {PathOf(widget.Node)}";

    public static string PathOf(Node node) => node.Parent is { } parent ? $"{PathOf(parent)}/{node.Name}" : node.Name;

    private static string? FlawOf(Widget widget) => widget switch
    {
        Label label when TextKey().IsMatch(label.Text) => $"The raw key \"{label.Text}\"",
        Label { Marks: true } label when Placeholder().IsMatch(label.Text) => $"The unfilled text \"{label.Text}\"",
        Label { Text.Length: > 0 } label when label.ShownSize < Math.Min(label.FontSize, SmallestReadable) => $"No room for \"{label.Text}\"",
        Label { CutsWord: true } label when !EndlessWord().IsMatch(label.Text) => $"A cut word in \"{label.Text}\"",
        Sprite { SpriteName: not ("" or "nil") } sprite when !sprite.Has(sprite.SpriteName) => $"The missing sprite \"{sprite.SpriteName}\"",
        Image { Texture: null } => "An image without a picture",
        _ => null,
    };

    [GeneratedRegex(@"\bLOC(AL)?_[A-Z0-9]")]
    private static partial Regex TextKey();

    /// <summary>
    /// Finds words of at least 30 characters. Only players write such long words, so it isn't a flaw if one is split over two lines.
    /// </summary>
    [GeneratedRegex(@"\w{30}")]
    private static partial Regex EndlessWord();

    [GeneratedRegex(@"\{\d+(:[^}]*)?\}")]
    private static partial Regex Placeholder();
}
