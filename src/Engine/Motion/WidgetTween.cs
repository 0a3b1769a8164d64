namespace Hufu.Engine;

/// <summary>
/// A motion that can be defined in a layout. It runs while the component is enabled, and disables the component at its end. A node has at most one
/// component of each kind.
/// </summary>
public abstract class WidgetTween : Component
{
    private float time;

    public float Duration { get; set; } = 0.3f;

    public float Delay { get; set; }

    public Easing Easing { get; set; }

    public TweenLoop Loop { get; set; }

    /// <summary>Whether the motion follows the speed of the game and stops while the game is paused. Otherwise it runs in real time.</summary>
    public bool IsScaled { get; set; }

    /// <summary>Raised when the motion has reached its end. Never raised for a repeating motion.</summary>
    public Signal Finished { get; } = new();

    /// <summary>Resets the motion to its start. If the component is enabled, it continues from there.</summary>
    public void Restart()
    {
        time = -Delay;
        Apply(Easing.At(0));
    }

    protected internal override void OnWake() => time = -Delay;

    protected internal override void OnUpdate()
    {
        time += IsScaled ? Time.Delta : Time.RealDelta;
        if (time < 0)
            return;
        var rounds = Duration > 0 ? time / Duration : 1;
        if (Loop != TweenLoop.Once && Duration > 0)
        {
            var share = rounds - MathF.Floor(rounds);
            var returns = Loop == TweenLoop.PingPong && (int)MathF.Floor(rounds) % 2 != 0;
            Apply(Easing.At(returns ? 1 - share : share));
            return;
        }

        Apply(Easing.At(Math.Min(rounds, 1)));
        if (rounds < 1)
            return;
        Enabled = false;
        Finished.Raise(Node);
    }

    /// <summary>Updates the value that this motion changes, such as the node's position.</summary>
    /// <param name="share">Progress from the start value (0) to the end value (1).</param>
    protected abstract void Apply(float share);

    /// <summary>Starts the node's tween of this type with default settings. The caller then sets the start and end values.</summary>
    protected static T Start<T>(Node node, float seconds)
        where T : WidgetTween, new()
    {
        var tween = node.GetOrAdd<T>();
        tween.Duration = seconds;
        tween.Delay = 0;
        tween.Easing = Easing.Linear;
        tween.Loop = TweenLoop.Once;
        tween.time = 0;
        tween.Finished.Clear();
        tween.Enabled = true;
        return tween;
    }
}
