using System.Numerics;

namespace Hufu.Engine;

/// <summary>Plays the named animation clips of a node, forwards or backwards.</summary>
public class ClipPlayer : Component
{
    private MotionClip? current;

    /// <summary>
    /// The node's own clips. If <see cref="MotionClip.Library"/> contains a clip with the same name, the node's own clip is played.
    /// </summary>
    public List<MotionClip> Clips { get; set; } = [];

    /// <summary>Name of a clip that starts whenever the node is shown. Empty for none.</summary>
    public string PlayOnShow { get; set; } = "";

    /// <summary>Whether the clip uses world time and pauses with the world.</summary>
    public bool IsScaled { get; set; }

    /// <summary>Playback speed: 1 is normal, negative values play backwards.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The current playback position in seconds.</summary>
    public float Time { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Name of the clip that is playing or was played last.</summary>
    public string ClipName => current?.Name ?? "";

    /// <summary>Raised with the clip's name when it has reached its end. Not raised by <see cref="Stop"/>.</summary>
    public Signal<string> Finished { get; } = new();

    /// <summary>
    /// Raised when a clip reaches one of the times in <see cref="MotionClip.Calls"/>. Handlers receive the text that is listed for this time.
    /// Handlers can, for example, play a sound.
    /// </summary>
    public Signal<string> Called { get; } = new();

    public bool Has(string name) => Find(name) != null;

    /// <summary>Returns the length of a clip in seconds, or 0 if it doesn't exist.</summary>
    public float LengthOf(string name) => Find(name)?.Length ?? 0;

    /// <summary>Plays a clip from its start, or backwards from its end if the speed is negative. Returns false if the clip doesn't exist.</summary>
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

    /// <summary>
    /// Plays a clip. If the node shows an animated 3D model, the model changes smoothly from its current pose to the clip. Returns false if the clip
    /// doesn't exist.
    /// </summary>
    /// <param name="seconds">Duration of the smooth change.</param>
    public bool CrossFade(string name, float seconds, float speed = 1)
    {
        if (!Has(name))
            return false;
        Node.Get<MeshFrames>()?.Fade(seconds);
        return Play(name, speed);
    }

    /// <summary>Stops the clip at its current position, without raising <see cref="Finished"/>.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Applies the current clip at <see cref="Time"/>, even if it isn't playing.</summary>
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
