/*
 * Keeps two looping sounds, one for moving and one for shooting, in step with the names in the
 * legion's Sounds. Both play on a node that Follow moves to the legion's position. Follow and Stop
 * go through Loop, which remembers the last name and replaces a voice when that name changes.
 */
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>Plays the sounds of a legion while it marches or shoots, and the sounds of its hero.</summary>
internal sealed class LegionSounds
{
    private readonly LegionControllerBase legion;
    private readonly Node node;
    private (string Name, Voice? Voice) moving = ("", null);
    private (string Name, Voice? Voice) shooting = ("", null);

    public LegionSounds(LegionControllerBase legion, BattleSoundController controller)
    {
        this.legion = legion;
        node = new Node(legion.HeroSoundPrefix, controller.Node);
        Hero = new HeroSoundPlayer(controller);
        if (legion.HeroData.BaseHeroData!.SoundGroup is { Length: > 0 } group)
            Hero.Load(legion.HeroSoundPrefix, group);
    }

    public HeroSoundPlayer Hero { get; }

    public void Follow(bool isResting)
    {
        node.Position = legion.Position;
        Loop(ref moving, legion.Sounds.Moving, isResting);
        Loop(ref shooting, legion.Sounds.Shooting, isResting);
    }

    public void Stop()
    {
        Loop(ref moving, "", isResting: false);
        Loop(ref shooting, "", isResting: false);
    }

    /// <summary>
    /// An empty name means silence, so Stop ends a loop by asking for "". While the name stays the
    /// same, the voice runs on and just its pause state is set.
    /// </summary>
    private void Loop(ref (string Name, Voice? Voice) loop, string wanted, bool isResting)
    {
        if (wanted != loop.Name)
        {
            loop.Voice?.Stop();
            loop = (wanted, wanted.Length > 0 ? Audio.PlayOn(wanted, node, BattleSoundPlayer.Volume) : null);
            loop.Voice?.Loops = true;
        }

        loop.Voice?.IsPaused = isResting;
    }
}
