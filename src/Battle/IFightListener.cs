namespace Hufu.Battle;

/// <summary>
/// Hears what happens in a fight at one moment; what lasts is read from legions, fighters and projectiles. It is called in the
/// middle of a step and must give no commands.
/// </summary>
public interface IFightListener
{
    /// <summary>The whole blow, also where it is more than the fighter had left.</summary>
    void Damaged(SoldierControllerBase fighter, float damage, SoldierControllerBase? attacker, bool isCritical, DamageSource source) { }

    void Healed(SoldierControllerBase fighter, float heal) { }

    /// <summary>A fighter was killed. Those who rout or whose summoning ends just vanish.</summary>
    void Died(SoldierControllerBase fighter, SoldierControllerBase? attacker) { }

    /// <summary>A soldier was brought back into his legion.</summary>
    void Revived(SoldierControllerBase soldier) { }

    /// <summary>The skill's owner begins to cast it: the moment for its effects, its voice and its banner.</summary>
    void SkillBegan(HeroSkill skill) { }

    void FateAnnounced(SoldierControllerBase hero, EffectFateData fate) { }

    /// <summary>The first swing of the battle.</summary>
    void FirstContact(SoldierControllerBase fighter) { }

    /// <param name="isSpare">One of many alike: it is left out when none is ready.</param>
    void PlayEffect(string name, Vector3 position, Vector3 forward, bool isSpare) { }

    /// <summary>A skill has looked for targets around a point, or beyond the range; told only when <see cref="Fight.TellsRanges"/> is on.</summary>
    void RangeSearched(Vector3 point, float range, bool isBeyond) { }

    /// <summary>An effect that goes with a fighter.</summary>
    void PlayEffectOn(string name, SoldierControllerBase fighter, bool endsWithFighter) { }

    /// <summary>A sound that comes from no place.</summary>
    void PlaySound(string name, float volume) { }

    /// <summary>One of the many sounds of blows and deaths.</summary>
    void PlaySoldierSound(string name, SoldierControllerBase fighter) { }

    /// <summary>Plays the hero's own sound of a blow at its victim; false when he has none.</summary>
    bool PlayHeroHitSound(SoldierControllerBase hero, SoldierControllerBase victim) => false;
}
