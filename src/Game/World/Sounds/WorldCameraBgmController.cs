using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;

namespace Hufu.Game.World;

/// <summary>Plays the music of the map region above which the camera is. Does nothing until the world is loaded.</summary>
public sealed class WorldCameraBgmController : Component
{
    private float untilLook;

    /// <summary>The music that is playing; null until the world is loaded.</summary>
    private string? lastBgm;

    /// <summary>Number of seconds after which the game checks again whether the camera has reached a region with different music.</summary>
    public int IntervalTime { get; set; } = 2;

    protected override void OnWake() => LevelLoader.onLevelLoaded += Begin;

    protected override void OnDestroy() => LevelLoader.onLevelLoaded -= Begin;

    protected override void OnUpdate()
    {
        if (untilLook < 0)
        {
            untilLook = IntervalTime;
            if (lastBgm != null && WorldManager.MusicAt(Node.LocalPosition) is var music && music != lastBgm)
                AudioManager.Instance.SwitchBgm(AudioBus.WORLD, lastBgm = music);
        }

        untilLook -= Time.Delta;
    }

    private void Begin() => lastBgm = WorldManager.Instance?.GetInitWorldBgm();
}
