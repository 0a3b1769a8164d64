using System.Numerics;

namespace Hufu.Engine;

/// <summary>One control of a <see cref="DebugWindow"/>. It remembers what the player has done with it since the last frame.</summary>
internal sealed class DebugControl
{
    private const float Margin = 10;

    /// <summary>Contains a single white sprite, so that debug windows look the same no matter which content is loaded.</summary>
    private static readonly Atlas plain = new("debug");

    private readonly Sprite? ground;
    private readonly Slider? slider;
    private readonly InputField? field;
    private bool isChanged;

    static DebugControl() => plain.Add(AtlasSprite.Whole("plain", new Texture(1, 1, [255, 255, 255, 255])));

    public DebugControl(DebugControlKind kind, Node parent)
    {
        Kind = kind;
        Node = new Node(kind.ToString(), parent);
        if (kind != DebugControlKind.Text)
            ground = Plate(Node, kind == DebugControlKind.Frame ? "10181CE0" : "2C4450F0", 0);
        Label = new Node("Text", Node).Add(new Label { Align = TextAlign.Left, FontSize = 20, Depth = 2, Pivot = new Vector2(0, 1) });
        Label.Wrap = kind == DebugControlKind.Text;
        switch (kind)
        {
            case DebugControlKind.Button:
                Label.Align = TextAlign.Center;
                Node.Add(new Button { Frame = ground, Label = Label }).Click.Set(() => isChanged = true);
                break;
            case DebugControlKind.Slider:
                slider = Node.Add(new Slider { Foreground = Plate(new Node("Share", Node), "D8A24A", 1) });
                slider.Changed.Set((float _) => isChanged = true);
                break;
            case DebugControlKind.Field:
                field = Node.Add(new InputField { Label = Label });
                field.Changed.Set((string _) => isChanged = true);
                break;
        }
    }

    public DebugControlKind Kind { get; }

    public Node Node { get; }

    public Label Label { get; }

    /// <summary>Sets the position of the upper left corner relative to the parent node, and the size.</summary>
    public void Place(Vector2 corner, Vector2 size)
    {
        Node.LocalPosition = new Vector3(corner, 0);
        ground?.Size = size;
        (slider?.Foreground)?.Size = size;
        var margin = Kind == DebugControlKind.Text ? 0 : Margin;
        Label.Node.LocalPosition = new Vector3(margin, 0, 0);
        Label.Width = size.X - 2 * margin;
        Label.Height = size.Y > 0 ? size.Y : float.NaN;
    }

    public bool TakeClick()
    {
        var was = isChanged;
        isChanged = false;
        return was;
    }

    /// <summary>
    /// Returns the position of the slider if the player has moved it since the last frame. Otherwise, moves the slider to the given position and
    /// returns null.
    /// </summary>
    /// <param name="share">The position, from 0 (left end) to 1 (right end).</param>
    public float? Follow(float share)
    {
        if (TakeClick())
            return slider!.Value;
        slider!.Value = share;
        isChanged = false;
        return null;
    }

    /// <summary>
    /// Returns the text of the input field if the player has changed it since the last frame. Otherwise, writes the given text into the field and
    /// returns the given text.
    /// </summary>
    public string Follow(string text)
    {
        if (TakeClick())
            return field!.Value;
        field!.Value = text;
        isChanged = false;
        return text;
    }

    private static Sprite Plate(Node node, string color, int depth) =>
        node.Add(new Sprite { Atlas = plain, SpriteName = "plain", Color = Color.Parse(color), Pivot = new Vector2(0, 1), Depth = depth });
}
