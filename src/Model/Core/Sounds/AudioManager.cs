using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Plays the music of the place that the player has entered, such as the market, and silences the sounds of other places. Each place has its own <see
/// cref="AudioBus"/>. When the player leaves a place, the music of the previous place returns.
/// </summary>
public sealed class AudioManager : GoSingleton2<AudioManager>
{
    private const float FADE_TIME = 0.4f;
    private const float HighAbove = 500;
    private const float FollowSpeed = 6;

    private readonly List<BusData> entered = [];
    private BusData current = new(AudioBus.NONE, "");

    /// <summary>Returns the default music of a part of the game, such as the camp or the market.</summary>
    public static string GetBgmOfAudioBus(AudioBus bus) => bus switch
    {
        AudioBus.LOGIN => Const.BGM.BGM_LOGIN,
        AudioBus.WORLD => Const.BGM.BGM_WORLD,
        AudioBus.CITY => Const.BGM.BGM_CITY,
        AudioBus.CITYSMALL => Const.BGM.BGM_CITY_SMALL,
        AudioBus.CITYMIDDLE => Const.BGM.BGM_CITY_MIDDLE,
        AudioBus.CITYHALL => Const.BGM.BGM_CITYHALL,
        AudioBus.MARKET => Const.BGM.BGM_MARKET,
        AudioBus.FARMLAND => Const.BGM.BGM_FARMLAND,
        AudioBus.BARRACK => Const.BGM.BGM_BARRACK,
        AudioBus.MANSION => Const.BGM.BGM_MANSION,
        AudioBus.STREET => Const.BGM.BGM_STREET,
        AudioBus.CAMP => Const.BGM.BGM_CAMP,
        AudioBus.VS => Const.BGM.BGM_VS,
        AudioBus.BIOGRAPHY => Const.BGM.BGM_BIOGRAPHY,
        AudioBus.BIOGRAPHY_HERO => Const.BGM.BGM_BIOGRAPHY_HERO,
        AudioBus.BIOGRAPHY_HERO_CHAPTER => Const.BGM.BGM_BIOGRAPHY_HERO_CHAPTER,
        AudioBus.BIOGRAPHY_COUNTRY => Const.BGM.BGM_BIOGRAPHY_COUNTRY,
        AudioBus.BIOGRAPHY_COUNTRY_CHAPTER => Const.BGM.BGM_BIOGRAPHY_COUNTRY_CHAPTER,
        AudioBus.BANQUET => Const.BGM.BGM_BANQUET,
        AudioBus.BATTLE => Const.BGM.BGM_FORMATION,
        AudioBus.WORLD_WAR => Const.BGM.BGM_WORLD_WAR,
        AudioBus.MAP => Const.BGM.BGM_MAP,
        AudioBus.GUILD => Const.BGM.BGM_GUILD,
        AudioBus.SOUL_SHOP => Const.BGM.BGM_SOUL_SHOP,
        AudioBus.FEAST => Const.BGM.BGM_FEAST,
        AudioBus.SHOP => Const.BGM.BGM_SHOP,
        AudioBus.PVP => Const.BGM.BGM_PVP,
        AudioBus.WORLD_WAR_LIST => Const.BGM.BGM_WORLD_WAR_LIST,
        AudioBus.CYCLE_BATTLE => Const.BGM.BGM_CYCLE_BATTLE,
        _ => "",
    };

    /// <summary>Plays the music of a new scene and turns on the scene's sounds.</summary>
    /// <param name="bus">The scene, such as the world or a battle.</param>
    /// <param name="music">Name of the music. If empty, the scene's default music is played.</param>
    public void InitAudioBus(AudioBus bus, string music = "")
    {
        foreach (var data in entered)
            BusOf(data).Volume = 0;
        entered.Clear();
        current = Data(bus, music);
        BusOf(current).Volume = 1;
        Recover();
    }

    /// <summary>
    /// Fades to the sounds and music of a place in the current scene, such as a market. For a whole scene, such as the world or a battle, call <see
    /// cref="InitAudioBus"/> instead.
    /// </summary>
    public void EnterAudioBus(AudioBus bus, string music = "")
    {
        if (bus == current.Bus)
            return;
        if (bus is <= AudioBus.WORLD or AudioBus.BATTLE or AudioBus.WORLD_WAR or > AudioBus.CYCLE_BATTLE)
        {
            Log.Warning($"Unsupport EnterAudioBus {bus}");
            return;
        }

        BusOf(current).FadeTo(0, FADE_TIME);
        entered.Add(current);
        current = Data(bus, music);
        BusOf(current).FadeTo(1, FADE_TIME);
        Recover();
    }

    /// <summary>
    /// Call this when the player leaves a place. The music of the previous place returns, unless the player has already entered another place.
    /// </summary>
    public void LeaveAudioBus(AudioBus bus)
    {
        if (bus != current.Bus && entered.FindLastIndex(data => data.Bus == bus) is > 0 and var covered)
        {
            // The player entered another place before leaving this one. Keep the music of the new place, and remove the old place from the list.
            // Otherwise, the old music could start again later.
            entered.RemoveAt(covered);
            return;
        }

        if (bus != current.Bus || entered.Count == 0)
        {
            Log.Error($"Dismatch Enter And Leave AudioBus {bus}");
            return;
        }

        BusOf(current).Volume = 0;
        current = entered[^1];
        entered.RemoveAt(entered.Count - 1);
        BusOf(current).FadeTo(1, FADE_TIME);
        Recover();
    }

    /// <summary>Changes the music of a place, such as the world map.</summary>
    public void SwitchBgm(AudioBus bus, string music)
    {
        if (bus == current.Bus)
        {
            current.Music = music;
            Recover();
            return;
        }

        // The new music is for a place where the player isn't now. Only store the music here. It starts when the player returns to that place.
        foreach (var data in entered)
        {
            if (data.Bus == bus)
                data.Music = music;
        }
    }

    /// <summary>Plays the normal music of the current place. Call this to end other music, such as a song in a story.</summary>
    public void Recover() => MusicPlayer.Main.Play(current.Music);

    protected override void _init()
    {
        Node.SurviveSceneLoads();
        Node.GetOrAdd<AudioListener>();
        Button.AnyClick += PlayClick;
    }

    protected override void _release() => Button.AnyClick -= PlayClick;

    protected override void OnLateUpdate()
    {
        if (Camera.Main is not { } camera)
            return;
        Node.Rotation = camera.Node.Rotation;
        var eye = camera.Node.Position;
        if (eye.Y >= HighAbove)
            Node.Position = eye;
        else
            Node.Position = Vector3.Lerp(Node.Position, GroundSeen(camera) with { Y = eye.Y }, Math.Min(1, FollowSpeed * Time.Delta));
    }

    /// <summary>
    /// Returns the point of the ground in the middle of the screen. The listener is placed above it, so that players hear what they look at.
    /// </summary>
    private static Vector3 GroundSeen(Camera camera)
    {
        var ray = camera.RayAt(Vector2.Zero);
        return ray.Direction.Y < 0 ? ray.At(-ray.Origin.Y / ray.Direction.Y) : ray.Origin;
    }

    private static void PlayClick(Button button) => Audio.Play(Const.SoundEffect.BTN_CLICK);

    private static BusData Data(AudioBus bus, string music) => new(bus, music.Length > 0 ? music : GetBgmOfAudioBus(bus));

    private static SoundBus BusOf(BusData data) => Audio.FindBus(data.Bus.ToString()) ?? Audio.AddBus(data.Bus.ToString());

    private sealed class BusData(AudioBus bus, string music)
    {
        public AudioBus Bus { get; } = bus;

        public string Music { get; set; } = music;
    }
}
