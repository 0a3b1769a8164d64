namespace Hufu.Engine;

/// <summary>
/// A motion that belongs to an object's layout: it runs whenever it is switched on and switches itself off at its end. An object
/// has one of each kind; starting it again uses the same one.
/// </summary>
public abstract class WidgetTween : Component
{
    private float time;

    public float Duration { get; set; } = 0.3f;

    public float Delay { get; set; }

    public Easing Easing { get; set; }

    public TweenLoop Loop { get; set; }

    /// <summary>Runs on the world's time and stands still with it.</summary>
    public bool IsScaled { get; set; }

    /// <summary>Told each time it has come to its end.</summary>
    public Signal Finished { get; } = new();

    /// <summary>Goes to its beginning; it plays on from there if it is on.</summary>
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

    /// <summary>Puts the object to a share of the way.</summary>
    protected abstract void Apply(float share);

    /// <summary>Starts the object's tween of a kind from the beginning; the caller says the rest afterwards.</summary>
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
