using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>The two loops that go with a legion, and the voice of its hero.</summary>
internal sealed class LegionSounds
{
    private readonly LegionControllerBase legion;
    private readonly Node node;
    private (string Name, Voice? Voice) moving = ("", null);
    private (string Name, Voice? Voice) shooting = ("", null);

    public LegionSounds(LegionControllerBase legion, Node node)
    {
        (this.legion, this.node) = (legion, node);
        if (legion.HeroData.BaseHeroData!.SoundGroup is { Length: > 0 } group)
            Hero.Load(legion.HeroSoundPrefix, LoadHeroSoundGroup(group, node));
    }

    public HeroSoundPlayer Hero { get; } = new();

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

    /// <summary>A sound for each clip in the group's folder, named as the clip is.</summary>
    private static Node LoadHeroSoundGroup(string group, Node parent)
    {
        var folder = $"Sounds/{group}/";
        var bundle = AssetBundleManager.FindBundleOf(folder);
        AssetBundleManager.LoadAssetBundle(bundle);
        var groups = new Node(group, parent);
        foreach (var path in AssetBundleManager.GetAssetBundleAssetNames(bundle).Where(path => path.StartsWith(folder, StringComparison.OrdinalIgnoreCase)))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            new Node(name, groups).Add(new SoundGroup { Clips = [$"{group}/{name}"], PitchSpread = 0.06f });
        }

        return groups;
    }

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
