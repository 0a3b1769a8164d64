namespace Hufu.Engine;

/// <summary>Plays one piece of music after another by name. Each goes round until another one takes over.</summary>
public sealed class MusicPlayer
{
    private static readonly List<MusicPlayer> players = [];

    private Fader volume = new(1);
    private Action? whenFaded;
    private Loading<Sound>? loading;
    private Voice? voice;
    private int passes;

    private MusicPlayer()
    {
    }

    /// <summary>The player that the game uses unless it makes more.</summary>
    public static MusicPlayer Main { get; } = Create();

    public static IReadOnlyList<MusicPlayer> All => players;

    /// <summary>Volume of all players.</summary>
    public static float MasterVolume { get; set; } = 1;

    /// <summary>Silences all players; the music goes on unheard.</summary>
    public static bool IsMuted { get; set; }

    /// <summary>Raised with the name of a piece each time it has come to its end.</summary>
    public event Action<string>? Ended;

    /// <summary>The piece that is playing, or null.</summary>
    public string? Current { get; private set; }

    /// <summary>Seconds in which one piece gives way to the next.</summary>
    public float CrossFade { get; set; } = 1;

    /// <summary>The volume now; setting it ends a fade.</summary>
    public float Volume
    {
        get => volume.Value;
        set
        {
            volume.Set(value);
            whenFaded = null;
        }
    }

    public static MusicPlayer Create()
    {
        var player = new MusicPlayer();
        players.Add(player);
        return player;
    }

    /// <summary>Turns to a piece. One that is playing already goes on; a name without a piece changes nothing.</summary>
    public void Play(string name)
    {
        if (name == Current || name.Length == 0)
            return;
        if (IContent.Current.FindSound(name) is not { } found)
        {
            Log.Warning($"There is no music '{name}'.");
            return;
        }

        Current = name;
        loading = found;
    }

    public void FadeTo(float target, float seconds, Action? done = null)
    {
        volume.Move(target, seconds);
        whenFaded = done;
    }

    public void Stop(float fadeSeconds = 0)
    {
        voice?.Stop(fadeSeconds);
        voice = null;
        loading = null;
        Current = null;
    }

    internal static void UpdateAll(float seconds)
    {
        for (var i = 0; i < players.Count; i++)
            players[i].Update(seconds);
    }

    private void Update(float seconds)
    {
        volume.Step(seconds);
        if (volume.IsDone && whenFaded is { } done)
        {
            whenFaded = null;
            Guard.Run(done);
        }

        if (loading is { IsDone: true })
            Begin(loading.Result);
        if (voice == null)
            return;
        voice.Volume = IsMuted ? 0 : volume.Value * MasterVolume;
        if (voice.Track.Passes == passes)
            return;
        passes = voice.Track.Passes;
        if (Current is { } ended)
            Guard.Raise(Ended, ended);
    }

    private void Begin(Sound? sound)
    {
        loading = null;
        voice?.Stop(CrossFade);
        voice = null;
        passes = 0;
        if (sound == null)
        {
            Current = null;
            return;
        }

        voice = new Voice(sound, null, null, null, null) { IsMusic = true, Loops = true, Volume = IsMuted ? 0 : volume.Value * MasterVolume };
        voice.FadeIn(CrossFade);
        Audio.Begin(voice, 0);
    }
}
