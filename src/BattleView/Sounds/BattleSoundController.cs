using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>
/// Plays the sounds of a battle: the noise of the fight, the steps and shots of the legions, the voices of the heroes, and some of the soldiers' hits
/// and cries.
/// </summary>
public sealed class BattleSoundController : Component
{
    private const float Volume = 0.3f;
    private const float HeroVolume = 0.1f;
    private const float HeroPitchSpread = 0.06f;

    private readonly Dictionary<string, (double Time, long Frame, int Count)> lastSoldierSounds = [];
    private readonly Dictionary<LegionControllerBase, LegionSounds> legions = [];
    private BattleStage stage;
    private Voice? din;
    private bool isCrowded;
    private bool isStopped;

    /// <summary>
    /// Plays a sound at the position of a soldier. If the same sound was just played for several other soldiers, does nothing and returns false.
    /// </summary>
    public bool PlaySoldierSoundAndForget(Node soldier, string name)
    {
        var last = lastSoldierSounds.GetValueOrDefault(name, (Time: double.MinValue, Frame: -1, Count: 0));
        if (last.Frame != Time.FrameCount && Time.RealNow - last.Time >= GameBattleConfig.SOLDIER_SOUND_MIN_INTERVAL)
            last = (Time.RealNow, Time.FrameCount, 0);
        if (last.Frame != Time.FrameCount || last.Count >= GameBattleConfig.SOLDIER_SOUND_INSTANT_COUNT_LIMIT)
            return false;
        lastSoldierSounds[name] = last with { Count = last.Count + 1 };
        Audio.PlayAndForget(name, soldier, volume: Volume);
        return true;
    }

    /// <summary>Plays a sentence of a hero, such as their answer when the player selects them. It is equally loud wherever the hero is.</summary>
    public void PlayHero2DSound(SoldierControllerBase hero, string name) => Of(hero.Legion).Hero.Play2DAndForgot(name);

    public void StopAll()
    {
        isStopped = true;
        din?.Stop(0.5f);
        foreach (var sounds in legions.Values)
            sounds.Stop();
    }

    internal void Init(BattleStage owner)
    {
        stage = owner;
        foreach (var legion in owner.Fight!.Legions.All)
            Of(legion);
    }

    /// <summary>
    /// Creates the sounds of a hero. Each file in the folder of the sound group becomes one sound with the same name. Returns null if there are no
    /// files.
    /// </summary>
    internal Node? LoadHeroSoundGroup(string soundGroup)
    {
        var folder = $"Sounds/{soundGroup}/";
        var bundle = AssetBundleManager.FindBundleOf(folder);
        AssetBundleManager.LoadAssetBundle(bundle);
        Node? groups = null;
        foreach (var path in AssetBundleManager.GetAssetBundleAssetNames(bundle).Where(path => path.StartsWith(folder, StringComparison.OrdinalIgnoreCase)))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            if (!Audio.IsOtherKind(name))
                new Node(name, groups ??= new Node(soundGroup, Node)).Add(new SoundGroup { Clips = [$"{soundGroup}/{name}"], PitchSpread = HeroPitchSpread });
        }

        return groups;
    }

    internal void PlayHeroSound(SoldierControllerBase hero, string name) => Of(hero.Legion).Hero.Play(stage.Armies[hero].Node, name);

    internal bool PlayHeroHitSound(SoldierControllerBase hero, SoldierControllerBase victim)
    {
        var voice = Of(hero.Legion).Hero;
        if (voice.HasHitSound)
            voice.PlayAndForgot(stage.Armies[victim].Node, "Hit", HeroVolume);
        return voice.HasHitSound;
    }

    internal void PlayDeadSound(SoldierControllerBase hero)
    {
        var voice = Of(hero.Legion).Hero;
        voice.StopAll();
        voice.PlayAndForgot(stage.Armies[hero].Node, "Die", HeroVolume);
    }

    internal void StartFirstContact(SoldierControllerBase fighter)
    {
        Audio.PlayOn("first_contact", stage.Armies[fighter].Node, Volume);
        PlayDin(stage.Fight!.IsCrowded, GameBattleConfig.FIRST_CONTACT_TO_BATTLE_SOUND_DELAY);
    }

    internal void Follow()
    {
        if (isStopped)
            return;
        var fight = stage.Fight!;
        var isResting = fight.State != GameState.GAME_STATE_GAME;
        if (isCrowded && !fight.IsCrowded)
            PlayDin(crowded: false, delay: 0);
        din?.IsPaused = isResting && fight.State != GameState.GAME_STATE_RESULT;
        foreach (var legion in fight.Legions.All)
            Of(legion).Follow(isResting);
    }

    protected override void OnDestroy() => StopAll();

    private LegionSounds Of(LegionControllerBase legion)
    {
        if (!legions.TryGetValue(legion, out var sounds))
            legions[legion] = sounds = new LegionSounds(legion, this);
        return sounds;
    }

    private void PlayDin(bool crowded, float delay)
    {
        isCrowded = crowded;
        din?.Stop();
        din = Audio.Play(crowded ? "battle_sounds_1" : "battle_sounds_2", Volume, delay: delay);
        din?.Loops = true;
    }
}
