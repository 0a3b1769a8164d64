using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Plays the music of the part of the map at which the player looks.</summary>
public sealed class WorldCameraBgmController : Component
{
    private const double SecondsBetweenLooks = 2;

    private double nextLook;

    protected override void OnUpdate()
    {
        if (Time.RealNow < nextLook || LevelLoader.IsLoadingLevel)
            return;
        nextLook = Time.RealNow + SecondsBetweenLooks;
        AudioManager.Instance.SwitchBgm(AudioBus.WORLD, WorldManager.MusicAt(Node.LocalPosition));
    }
}
