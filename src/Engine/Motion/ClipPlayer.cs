using System.Numerics;

namespace Hufu.Engine;

/// <summary>Plays the named clips of an object, forwards or backwards, and says when one has ended.</summary>
public class ClipPlayer : Component
{
    private MotionClip? current;

    /// <summary>Clips of its own, before those of the library.</summary>
    public List<MotionClip> Clips { get; set; } = [];

    /// <summary>Played by itself whenever the object is shown.</summary>
    public string PlayOnShow { get; set; } = "";

    /// <summary>Runs on the world's time and stands still with it.</summary>
    public bool IsScaled { get; set; }

    /// <summary>1 is normal, below 0 runs backwards.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Seconds into the clip.</summary>
    public float Time { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>The name of the clip that plays or has played last.</summary>
    public string ClipName => current?.Name ?? "";

    /// <summary>The clip has come to its end by itself; handlers are given its name.</summary>
    public Signal<string> Finished { get; } = new();

    /// <summary>
    /// A text that the clip calls out. When the object, or one above it, has a class of the game with a method of that name, it is
    /// called too.
    /// </summary>
    public Signal<string> Called { get; } = new();

    public bool Has(string name) => Find(name) != null;

    /// <summary>Length in seconds; 0 when there is no such clip.</summary>
    public float LengthOf(string name) => Find(name)?.Length ?? 0;

    /// <summary>Plays a clip from its beginning, or backwards from its end. False when there is none of that name.</summary>
    public bool Play(string name, float speed = 1)
    {
        if (Find(name) is not { } clip)
            return false;
        current = clip;
        Speed = speed;
        Time = speed < 0 ? clip.Length : 0;
        IsPlaying = true;
        Sample();
        return true;
    }

    /// <summary>Plays a clip, while models go over to it from their present pose.</summary>
    public bool CrossFade(string name, float seconds, float speed = 1)
    {
        if (!Has(name))
            return false;
        Node.Get<MeshFrames>()?.Fade(seconds);
        return Play(name, speed);
    }

    /// <summary>Ends it where it is; nobody is told.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Shows the current clip at <see cref="Time"/>, playing or not.</summary>
    public void Sample()
    {
        if (current == null)
            return;
        foreach (var track in current.Tracks)
        {
            if ((track.Path == "" ? Node : Node.Find(track.Path)) is { } node)
                Set(node, track.Property, track.ValueAt(Time));
        }
    }

    protected internal override void OnEnable()
    {
        if (PlayOnShow != "")
            Play(PlayOnShow);
    }

    protected internal override void OnUpdate()
    {
        if (!IsPlaying || current is not { } clip)
            return;
        var before = Time;
        Time += Speed * (IsScaled ? Engine.Time.Delta : Engine.Time.RealDelta);
        var isOver = Speed < 0 ? Time <= 0 : Time >= clip.Length;
        if (isOver && !clip.Loops)
            Time = Speed < 0 ? 0 : clip.Length;
        Call(clip, before, Time);
        if (isOver && clip.Loops && clip.Length > 0)
            Time -= MathF.Floor(Time / clip.Length) * clip.Length;
        Sample();
        if (!isOver || clip.Loops)
            return;
        IsPlaying = false;
        Finished.Raise(Node, clip.Name);
    }

    private static void Set(Node node, MotionProperty property, float value)
    {
        switch (property)
        {
            case MotionProperty.X:
                node.LocalPosition = node.LocalPosition with { X = value };
                break;
            case MotionProperty.Y:
                node.LocalPosition = node.LocalPosition with { Y = value };
                break;
            case MotionProperty.Z:
                node.LocalPosition = node.LocalPosition with { Z = value };
                break;
            case MotionProperty.Scale:
                node.LocalScale = new Vector3(value, value, node.LocalScale.Z);
                break;
            case MotionProperty.ScaleX:
                node.LocalScale = node.LocalScale with { X = value };
                break;
            case MotionProperty.ScaleY:
                node.LocalScale = node.LocalScale with { Y = value };
                break;
            case MotionProperty.Rotation:
                node.LocalRotation = Turns.FromDegrees(Turns.ToDegrees(node.LocalRotation) with { Z = value });
                break;
            case MotionProperty.Pitch:
                node.LocalRotation = Turns.FromDegrees(Turns.ToDegrees(node.LocalRotation) with { X = value });
                break;
            case MotionProperty.Yaw:
                node.LocalRotation = Turns.FromDegrees(Turns.ToDegrees(node.LocalRotation) with { Y = value });
                break;
            case MotionProperty.Alpha when node.Get<Panel>() is { } panel:
                panel.Alpha = value;
                break;
            case MotionProperty.Alpha:
                node.GetOrAdd<Widget>().Alpha = value;
                break;
            case MotionProperty.Fill:
                node.Get<Sprite>()?.FillAmount = value;
                break;
            case MotionProperty.Active:
                node.Active = value > 0.5f;
                break;
            case MotionProperty.Frame:
                node.Get<MeshFrames>()?.Frame = value;
                break;
        }
    }

    private MotionClip? Find(string name)
    {
        foreach (var clip in Clips)
        {
            if (clip.Name == name)
                return clip;
        }

        return MotionClip.Library.GetValueOrDefault(name);
    }

    private void Call(MotionClip clip, float from, float to)
    {
        foreach (var (time, text) in clip.Calls)
        {
            var isPassed = from < to ? time >= from && time < to || time == to && to == clip.Length : time <= from && time > to;
            if (!isPassed)
                continue;
            Called.Raise(Node, text);
            NamedMethods.Call(Node, text);
        }
    }
}
