namespace Hufu.Engine;

/// <summary>Fades a widget and everything below it.</summary>
public sealed class AlphaTween : WidgetTween
{
    public float From { get; set; }

    public float To { get; set; }

    /// <summary>Starts a fade from the current opacity.</summary>
    public static AlphaTween Begin(Node node, float seconds, float to)
    {
        var tween = Start<AlphaTween>(node, seconds);
        tween.From = node.GetOrAdd<Widget>().Alpha;
        tween.To = to;
        return tween;
    }

    protected override void Apply(float share) => Node.GetOrAdd<Widget>().Alpha = float.Lerp(From, To, share);
}
