namespace Hufu.Battle;

/// <summary>
/// Receives the events of a fight. The methods must not give commands, because they are called in the middle of a step. To get the current state,
/// read the legions, fighters and projectiles.
/// </summary>
public interface IFightListener
{
    /// <param name="damage">The full damage of the hit, even if it exceeds the fighter's remaining health.</param>
    void Damaged(SoldierControllerBase fighter, float damage, SoldierControllerBase? attacker, bool isCritical, DamageSource source) { }

    void Healed(SoldierControllerBase fighter, float heal) { }

    /// <summary>Called when damage has killed a fighter. Not called for fighters that flee, or for summoned fighters whose time is up.</summary>
    void Died(SoldierControllerBase fighter, SoldierControllerBase? attacker) { }

    void Revived(SoldierControllerBase soldier) { }

    /// <summary>Called when a hero begins to cast a skill. The skill's effects, voice and banner start here.</summary>
    void SkillBegan(HeroSkill skill) { }

    void FateAnnounced(SoldierControllerBase hero, EffectFateData fate) { }

    /// <summary>Called when the first attack of the battle begins.</summary>
    void FirstContact(SoldierControllerBase fighter) { }

    /// <param name="isSpare">True for an unimportant effect. An unimportant effect is skipped if no unused copy of it is ready. For an important
    /// effect, a new copy is created instead.</param>
    void PlayEffect(string name, Vector3 position, Vector3 forward, bool isSpare) { }

    /// <summary>Called when a skill has searched for targets around a point. Only called while <see cref="Fight.TellsRanges"/> is on.</summary>
    /// <param name="isBeyond">True if the skill has searched outside of the range instead of inside.</param>
    void RangeSearched(Vector3 point, float range, bool isBeyond) { }

    /// <summary>Plays an effect that follows a fighter.</summary>
    void PlayEffectOn(string name, SoldierControllerBase fighter, bool endsWithFighter) { }

    /// <summary>Plays a sound that has no position on the battlefield.</summary>
    void PlaySound(string name, float volume) { }

    /// <summary>Plays a common fighting sound, such as a hit or a death, at a fighter's position.</summary>
    void PlaySoldierSound(string name, SoldierControllerBase fighter) { }

    /// <summary>Plays the hero's own hit sound at the victim. Returns false if the hero has none.</summary>
    bool PlayHeroHitSound(SoldierControllerBase hero, SoldierControllerBase victim) => false;
}
