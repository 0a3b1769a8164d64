using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Moves, turns, scales or fades a node from its current state to a new one. Start it with a method such as <see cref="Move"/> and configure it with
/// chained calls: <c>Tween.Move(node, place, 0.3f).Ease(Easing.OutQuad).Then(Close)</c>. It stops when the node is destroyed.
/// </summary>
public sealed class Tween : IWaitable
{
    private static readonly List<Tween> running = [];

    private readonly Node? target;
    private readonly Func<Action<float>> begin;
    private readonly Func<float>? measure;
    private Action<float>? apply;
    private Action? onStart;
    private Action? onComplete;
    private Easing easing = Easing.OutExpo;
    private TweenLoop loop;
    private int turns = -1;
    private float duration;
    private float speed;
    private float delay;
    private float time;
    private bool isReal;

    /// <param name="target">The node to change. If it is destroyed, the motion stops.</param>
    /// <param name="duration">Duration in seconds.</param>
    /// <param name="begin">Called when the motion starts. Returns the function that changes the node. This function is called in each frame with the
    /// progress of the motion: 0 is the start, 1 is the end.</param>
    /// <param name="measure">Returns how far the node moves or turns in total, or how much it changes. Only <see cref="AtSpeed"/> needs this, to
    /// calculate the duration.</param>
    private Tween(Node? target, float duration, Func<Action<float>> begin, Func<float>? measure = null)
    {
        this.target = target;
        this.duration = duration;
        this.begin = begin;
        this.measure = measure;
        running.Add(this);
    }

    public bool IsDone { get; private set; }

    /// <summary>Moves a node to a position in the world, or relative to its parent if <paramref name="local"/> is set.</summary>
    public static Tween Move(Node node, Vector3 to, float seconds, bool local = false)
    {
        return new Tween(node, seconds, Begin, () => Vector3.Distance(local ? node.LocalPosition : node.Position, to));

        Action<float> Begin()
        {
            var from = local ? node.LocalPosition : node.Position;
            return share =>
            {
                var place = Vector3.Lerp(from, to, share);
                if (local)
                    node.LocalPosition = place;
                else
                    node.Position = place;
            };
        }
    }

    public static Tween Rotate(Node node, Quaternion to, float seconds, bool local = false)
    {
        return new Tween(node, seconds, Begin, () => Angle(local ? node.LocalRotation : node.Rotation, to));

        Action<float> Begin()
        {
            var from = local ? node.LocalRotation : node.Rotation;
            return share =>
            {
                var turn = Quaternion.Slerp(from, to, share);
                if (local)
                    node.LocalRotation = turn;
                else
                    node.Rotation = turn;
            };
        }
    }

    public static Tween Scale(Node node, Vector3 to, float seconds)
    {
        return new Tween(node, seconds, Begin, () => Vector3.Distance(node.LocalScale, to));

        Action<float> Begin()
        {
            var from = node.LocalScale;
            return share => node.LocalScale = Vector3.Lerp(from, to, share);
        }
    }

    /// <summary>
    /// Calls <paramref name="set"/> in each frame with a value that changes from one number to another. If <paramref name="owner"/> is destroyed, the
    /// motion stops.
    /// </summary>
    public static Tween Value(float from, float to, float seconds, Action<float> set, Node? owner = null) =>
        new(owner, seconds, () => share => set(from + (to - from) * share), () => Math.Abs(to - from));

    /// <summary>Fades a widget and everything below it.</summary>
    public static Tween Fade(Widget widget, float to, float seconds)
    {
        return new Tween(widget.Node, seconds, Begin, () => Math.Abs(widget.Alpha - to));

        Action<float> Begin()
        {
            var from = widget.Alpha;
            return share => widget.Alpha = float.Lerp(from, to, share);
        }
    }

    /// <summary>Moves a node along a path, in the world or relative to its parent. It can also turn the node in the direction of the path.</summary>
    public static Tween Path(Node node, CurvePath path, float seconds, bool local = false, bool facing = false)
    {
        return new Tween(node, seconds, () => Follow, () => path.Length);

        void Follow(float share)
        {
            if (local)
                node.LocalPosition = path.PointAt(share);
            else
                node.Position = path.PointAt(share);
            var way = facing ? path.DirectionAt(share) : Vector3.Zero;
            if (way == Vector3.Zero)
                return;
            if (local)
                node.LocalRotation = Turns.Towards(way);
            else
                node.Rotation = Turns.Towards(way);
        }
    }

    /// <summary>Stops all motions of a node at their current state.</summary>
    public static void StopAll(Node node)
    {
        foreach (var tween in running)
        {
            if (tween.target == node)
                tween.IsDone = true;
        }
    }

    public Tween Ease(Easing curve)
    {
        easing = curve;
        return this;
    }

    /// <summary>Waits this many seconds before the motion starts.</summary>
    public Tween After(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>Sets the speed instead of the duration, in units per second (degrees for rotations).</summary>
    public Tween AtSpeed(float unitsPerSecond)
    {
        speed = unitsPerSecond;
        return this;
    }

    /// <summary>Repeats the motion.</summary>
    /// <param name="times">How often the motion is played in total. If this is negative, it repeats until it is stopped.</param>
    public Tween Repeat(TweenLoop kind, int times = -1)
    {
        loop = kind;
        turns = times;
        return this;
    }

    /// <summary>Makes the motion continue while the world is paused.</summary>
    public Tween InRealTime()
    {
        isReal = true;
        return this;
    }

    public Tween OnStart(Action call)
    {
        onStart += call;
        return this;
    }

    /// <summary>Adds a function that is called when the motion is complete, but not if it was stopped.</summary>
    public Tween Then(Action call)
    {
        onComplete += call;
        return this;
    }

    /// <summary>Stops the motion at its current state.</summary>
    public void Stop() => IsDone = true;

    internal static void RunAll()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
            running[i].TryRun();
        running.RemoveAll(static tween => tween.IsDone);
    }

    private static float Angle(Quaternion a, Quaternion b) =>
        2 * MathF.Acos(Math.Min(1, Math.Abs(Quaternion.Dot(a, b)))) * 180 / MathF.PI;

    /// <summary>Runs the motion for this frame. If it throws, it is stopped, because it would throw in each following frame too.</summary>
    private void TryRun()
    {
        try
        {
            Run();
        }
        catch (Exception fault)
        {
            Log.Error(fault);
            IsDone = true;
        }
    }

    private void Run()
    {
        if (IsDone)
            return;
        if (target is { IsDestroyed: true })
        {
            IsDone = true;
            return;
        }

        time += isReal ? Time.RealDelta : Time.Delta;
        if (time < delay)
            return;
        if (apply == null)
            Start();
        apply!(easing.At(Share(time - delay)));
        if (IsDone || !IsOver(time - delay))
            return;
        IsDone = true;
        onComplete?.Invoke();
    }

    private void Start()
    {
        if (speed > 0 && measure != null)
            duration = measure() / speed;
        apply = begin();
        onStart?.Invoke();
    }

    private bool IsOver(float passed) => loop == TweenLoop.Once ? passed >= duration : turns >= 0 && passed >= duration * turns;

    private float Share(float passed)
    {
        if (duration <= 0)
            return 1;
        var rounds = passed / duration;
        if (loop == TweenLoop.Once)
            return Math.Min(rounds, 1);
        if (turns >= 0 && rounds >= turns)
            return loop == TweenLoop.PingPong && turns % 2 == 0 ? 0 : 1;
        var share = rounds - MathF.Floor(rounds);
        return loop == TweenLoop.PingPong && (int)rounds % 2 == 1 ? 1 - share : share;
    }
}
