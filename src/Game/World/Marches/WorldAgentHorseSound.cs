/*
 * Plays a horse sound and an equipment sound each time the running clip makes its call. On waking,
 * it prepares the numbered sounds and subscribes to the clip player; each call then picks one
 * variant, and the current road's sound type selects the prefix. Set the prefixes before waking,
 * because only prepared names are played.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>Plays the sounds of a rider's horse with every step. Roads in the south sound softer.</summary>
public sealed class WorldAgentHorseSound : Component
{
    private const string Step = "PlaySound";
    private const int Variants = 3;

    private static readonly Dictionary<(string Prefix, int Variant), string> names = [];

    private WorldAgent? agent;

    public string SouthPathSoundPrefix { get; set; } = Const.SoundEffect.HORSE_SOUTH;

    public string NorthPathSoundPrefix { get; set; } = Const.SoundEffect.HORSE_NORTH;

    public string EquipSoundPrefix { get; set; } = Const.SoundEffect.HORSE_EQUIPMENT;

    protected override void OnWake()
    {
        agent = Node.GetInParents<WorldAgent>();
        if (Node.Get<ClipPlayer>() is not { } player || player.Clips.Find(static clip => clip.Name == AgentFigure.Run) is not { } run)
            return;
        foreach (var prefix in (ReadOnlySpan<string>)[SouthPathSoundPrefix, NorthPathSoundPrefix, EquipSoundPrefix])
        {
            for (var variant = 1; variant <= Variants && prefix.Length > 0; variant++)
                Audio.Prepare(names[(prefix, variant)] = $"{prefix}{variant}");
        }

        // A clip that already has the call must not get it again, or the sounds would double.
        if (!run.Calls.Contains((0, Step)))
            run.Calls.Add((0, Step));
        player.Called.Add((_, text) => PlaySound(text));
    }

    private void PlaySound(string text)
    {
        if (text != Step)
            return;
        // Next(3) gives 0 to 2, so adding 1 matches the prepared variants 1 to 3.
        var variant = Chance.Any.Next(Variants) + 1;
        // Null, as when no table row is found, counts as north.
        var road = WorldPathPathTable.Instance.findById(agent?.CurrentPath ?? 0)?.SoundType;
        if (road == HorseSoundType.SOUTH)
            Play(SouthPathSoundPrefix, variant);
        else if (road is null or HorseSoundType.NORTH)
            Play(NorthPathSoundPrefix, variant);
        Play(EquipSoundPrefix, variant);
    }

    private void Play(string prefix, int variant)
    {
        // An empty prefix has no entry here, so it stays silent.
        if (names.TryGetValue((prefix, variant), out var sound))
            Audio.PlayAndForget(sound, place: Node.Position);
    }
}
