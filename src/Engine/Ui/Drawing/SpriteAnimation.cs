namespace Hufu.Engine;

/// <summary>Shows the sprites of an atlas whose names begin alike, one after the other in the order of their names.</summary>
public class SpriteAnimation : Component
{
    private readonly List<string> names = [];
    private Sprite? sprite;
    private string? listed;
    private float time;

    /// <summary>What the names of the pictures begin with.</summary>
    public string Prefix { get; set; } = "";

    public float FramesPerSecond { get; set; } = 30;

    public bool Loop { get; set; } = true;

    public bool IsPlaying { get; private set; } = true;

    /// <summary>Plays from the first picture.</summary>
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
        if (listed != Prefix)
            List();
        if (names.Count == 0)
            return;
        var place = (int)(time * FramesPerSecond);
        if (place >= names.Count && !Loop)
        {
            place = names.Count - 1;
            IsPlaying = false;
        }

        sprite.SpriteName = names[place % names.Count];
    }

    private void List()
    {
        listed = Prefix;
        names.Clear();
        foreach (var name in (sprite!.Atlas ?? Atlas.Shared).Sprites.Keys)
        {
            if (name.StartsWith(Prefix, StringComparison.Ordinal))
                names.Add(name);
        }

        names.Sort(NaturalOrder.Compare);
    }
}
