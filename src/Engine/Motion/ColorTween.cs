namespace Hufu.Engine;

/// <summary>Changes the color of a widget.</summary>
public sealed class ColorTween : WidgetTween
{
    public Color From { get; set; }

    public Color To { get; set; }

    /// <summary>Starts a color change from the current color.</summary>
    public static ColorTween Begin(Node node, float seconds, Color to)
    {
        var tween = Start<ColorTween>(node, seconds);
        tween.From = node.GetOrAdd<Widget>().Color;
        tween.To = to;
        return tween;
    }

    protected override void Apply(float share) => Node.GetOrAdd<Widget>().Color = Color.Lerp(From, To, share);
}
