namespace Hufu.Engine;

/// <summary>Plays music by name. A piece repeats until another one replaces it.</summary>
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

    /// <summary>The music player that the game normally uses.</summary>
    public static MusicPlayer Main { get; } = Create();

    public static IReadOnlyList<MusicPlayer> All => players;

    /// <summary>Volume of all music players.</summary>
    public static float MasterVolume { get; set; } = 1;

    /// <summary>Whether all music is muted. The pieces continue silently.</summary>
    public static bool IsMuted { get; set; }

    /// <summary>Raised each time a piece has reached its end and repeats. The argument is the piece's name.</summary>
    public event Action<string>? Ended;

    /// <summary>Name of the piece that is playing or loading, or null.</summary>
    public string? Current { get; private set; }

    /// <summary>Duration of the crossfade from one piece to the next, in seconds.</summary>
    public float CrossFade { get; set; } = 1;

    /// <summary>The current volume. Setting it cancels a fade.</summary>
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

    /// <summary>
    /// Switches to another piece. Does nothing if this piece is already playing, or if <paramref name="name"/> is empty or unknown.
    /// </summary>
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
