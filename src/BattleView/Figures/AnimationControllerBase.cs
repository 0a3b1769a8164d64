using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// A figure that moves in named clips, whatever draws it. It runs a clip on its own clock, or is held at the moment of a clip that the
/// fight names.
/// </summary>
public abstract class AnimationControllerBase : Component
{
    private bool isLooping;
    private float speed = 1;

    public abstract IReadOnlyList<string> AnimNameList { get; }

    public bool IsPlaying { get; private set; }

    /// <summary>The clip that runs or ran last; empty before the first.</summary>
    public string AnimName { get; private set; } = "";

    /// <summary>How far the clip has come, 0 to 1.</summary>
    public float Progress { get; private set; }

    public virtual bool isLoadingDone => true;

    /// <summary>Opacity; the dead fade with it.</summary>
    public virtual float Alpha { get; set; } = 1;

    public bool hasAnimation(string name) => LengthOf(name) > 0;

    public float getSpeed() => speed;

    public void changeSpeed(float value) => speed = value;

    /// <summary>Starts a clip, if there is one of that name; with a start below 0 anywhere in it.</summary>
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

    /// <summary>Shows one moment of a clip and stays there. False when there is no such clip.</summary>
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

    /// <summary>Seconds of a clip at normal speed; 0 when there is none of that name.</summary>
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
