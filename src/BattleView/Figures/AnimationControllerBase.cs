using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Base class of animated figures. A figure has several animation clips with names. It can play a clip, or show a single moment of it with <see
/// cref="Hold"/>.
/// </summary>
public abstract class AnimationControllerBase : Component
{
    private bool isLooping;
    private float speed = 1;

    public abstract IReadOnlyList<string> AnimNameList { get; }

    public bool IsPlaying { get; private set; }

    /// <summary>Name of the current clip, or of the last one if none is playing. Empty before the first clip.</summary>
    public string AnimName { get; private set; } = "";

    /// <summary>The current moment of the clip, from 0 (beginning) to 1 (end).</summary>
    public float Progress { get; private set; }

    public virtual bool isLoadingDone => true;

    /// <summary>Opacity of the figure, from 0 to 1. It decreases when a fighter has died.</summary>
    public virtual float Alpha { get; set; } = 1;

    public bool hasAnimation(string name) => LengthOf(name) > 0;

    public float getSpeed() => speed;

    public void changeSpeed(float value) => speed = value;

    /// <summary>Plays a clip. Does nothing if the clip doesn't exist.</summary>
    /// <param name="startTime">Second of the clip at which to start; negative for a random one.</param>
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

    /// <summary>Shows a single moment of a clip, without playing it. Returns false if the clip doesn't exist.</summary>
    /// <param name="progress">The moment, from 0 (beginning) to 1 (end).</param>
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

    /// <summary>Returns the duration of a clip in seconds, at normal speed. Returns 0 if the clip doesn't exist.</summary>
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
