using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Base class of figures that are animated with named clips, regardless of how they are drawn. A figure either plays a clip on its own, or is held at
/// a moment of a clip that the fight determines.
/// </summary>
public abstract class AnimationControllerBase : Component
{
    private bool isLooping;
    private float speed = 1;

    public abstract IReadOnlyList<string> AnimNameList { get; }

    public bool IsPlaying { get; private set; }

    /// <summary>The clip that is playing or was played last; empty before the first clip.</summary>
    public string AnimName { get; private set; } = "";

    /// <summary>Position in the clip, from 0 to 1.</summary>
    public float Progress { get; private set; }

    public virtual bool isLoadingDone => true;

    /// <summary>Opacity. Dead fighters fade out with it.</summary>
    public virtual float Alpha { get; set; } = 1;

    public bool hasAnimation(string name) => LengthOf(name) > 0;

    public float getSpeed() => speed;

    public void changeSpeed(float value) => speed = value;

    /// <summary>Plays a clip if it exists. A negative start time selects a random position in the clip.</summary>
    public virtual void play(string name, bool isLoop, float startTime = 0)
    {
        if (!Hold(name, startTime < 0 ? Chance.Any.NextSingle() : startTime / LengthOf(name)))
            return;
        isLooping = isLoop;
        IsPlaying = true;
    }

    public bool isPlaying(string name) => IsPlaying && AnimName == name;

    public void stop() => IsPlaying = false;

    public void resume() => IsPlaying = AnimName.Length > 0;

    /// <summary>Shows one moment of a clip and stays there. Returns false if the clip doesn't exist.</summary>
    public bool Hold(string name, float progress)
    {
        if (name != AnimName || name.Length == 0)
        {
            if (!hasAnimation(name))
                return false;
            AnimName = name;
            ChangeClip();
        }

        Progress = Math.Clamp(progress, 0, 1);
        IsPlaying = false;
        ShowProgress();
        return true;
    }

    /// <summary>Returns the length of a clip in seconds at normal speed; 0 if it doesn't exist.</summary>
    protected abstract float LengthOf(string name);

    protected abstract void ChangeClip();

    protected abstract void ShowProgress();

    protected override void OnUpdate()
    {
        if (!IsPlaying)
            return;
        var next = Progress + speed * Time.Delta / LengthOf(AnimName);
        IsPlaying = isLooping || next < 1;
        Progress = isLooping ? next - MathF.Floor(next) : MathF.Min(next, 1);
        ShowProgress();
    }
}
