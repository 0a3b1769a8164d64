namespace Hufu.Engine;

/// <summary>An animation that shows all sprites whose names start with the same prefix, sorted by name.</summary>
public class SpriteAnimation : Component
{
    private Sprite? sprite;
    private float time;

    /// <summary>The animation consists of all sprites whose names start with this text.</summary>
    public string Prefix { get; set; } = "";

    public float FramesPerSecond { get; set; } = 30;

    public bool Loop { get; set; } = true;

    public bool IsPlaying { get; private set; } = true;

    /// <summary>Plays the animation from its first frame.</summary>
    public void Play()
    {
        IsPlaying = true;
        time = 0;
        Show();
    }

    public void Stop() => IsPlaying = false;

    protected internal override void OnEnable() => Show();

    protected internal override void OnUpdate()
    {
        if (!IsPlaying || FramesPerSecond <= 0)
            return;
        time += Time.RealDelta;
        Show();
    }

    private void Show()
    {
        sprite ??= Node.GetOrAdd<Sprite>();
        var names = (sprite.Atlas ?? Atlas.Shared).Frames(Prefix);
        if (names.Length == 0)
            return;
        var place = (int)(time * FramesPerSecond);
        if (place >= names.Length && !Loop)
        {
            place = names.Length - 1;
            IsPlaying = false;
        }

        sprite.SpriteName = names[place % names.Length];
    }
}
