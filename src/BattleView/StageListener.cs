/*
 * Turns each event of the fight into calls on the stage's numbers, effects, sounds, reports and
 * legion signs. It keeps no state of its own. Where a figure or its node is needed, the fighter is
 * looked up in the stage's Armies.
 */
using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.BattleView;

/// <summary>Receives the events of a fight, such as damage or a hero's death, and makes the <see cref="BattleStage"/> show them.</summary>
internal sealed class StageListener(BattleStage stage) : IFightListener
{
    public void Damaged(SoldierControllerBase fighter, float damage, SoldierControllerBase? attacker, bool isCritical, DamageSource source)
    {
        var figure = stage.Armies[fighter];
        figure.Flash(stage.Now);
        // The cast drops the fraction, so damage of 12.9 is shown as 12. Damage from a skill is
        // great whoever caused it; other damage is great if a hero dealt it, and a null attacker
        // doesn't count as one.
        stage.Numbers.ShowDamageValue(figure, (int)damage, isCritical, isGreat: source == DamageSource.SKILL || attacker is { IsHero: true });
    }

    public void Healed(SoldierControllerBase fighter, float heal) => stage.Numbers.ShowHealValue(stage.Armies[fighter], (int)heal);

    public void Revived(SoldierControllerBase soldier) => stage.Effects.Play("SfxRevived", soldier.Position, soldier.Forward, isSpare: false);

    /// <summary>
    /// The death of an ordinary soldier shows nothing here.
    /// </summary>
    public void Died(SoldierControllerBase fighter, SoldierControllerBase? attacker)
    {
        if (!fighter.IsHero)
            return;
        stage.Effects.Play("SfxHeroFalls", fighter.Position, fighter.Forward, isSpare: false);
        // Stops the hero's running voices first, so a skill's sound doesn't go on over the death
        // cry.
        stage.Sounds.PlayDeadSound(fighter);
        stage.Reports.ShowKillReport(fighter);
    }

    public void SkillBegan(HeroSkill skill)
    {
        stage.Effects.CreateSpecialAttackSfx(skill);
        stage.Sounds.PlayHeroSound(skill.Owner, skill.HeroSoundName);
        stage.Reports.ShowSkillReport(skill);
        stage.Legions.OnSpecialAttack(skill);
    }

    public void FateAnnounced(SoldierControllerBase hero, EffectFateData fate)
    {
        stage.Effects.PlayOn("SfxFate", hero, endsWithFighter: true);
        stage.Reports.ShowFateReport(hero, Util._T(fate.Name));
    }

    /// <summary>
    /// Besides the contact sound, this starts the looping noise of the battle after a delay.
    /// </summary>
    public void FirstContact(SoldierControllerBase fighter) => stage.Sounds.StartFirstContact(fighter);

    public void PlayEffect(string name, Vector3 position, Vector3 forward, bool isSpare) => stage.Effects.Play(name, position, forward, isSpare);

    public void RangeSearched(Vector3 point, float range, bool isBeyond) => FilterRangeDebugIndicator.Show(isBeyond, point, range);

    public void PlayEffectOn(string name, SoldierControllerBase fighter, bool endsWithFighter) => stage.Effects.PlayOn(name, fighter, endsWithFighter);

    public void PlaySound(string name, float volume) => Audio.PlayAndForget(name, volume: volume);

    /// <summary>
    /// The result is dropped: a sound that was just played for several soldiers is skipped.
    /// </summary>
    public void PlaySoldierSound(string name, SoldierControllerBase fighter) => stage.Sounds.PlaySoldierSoundAndForget(stage.Armies[fighter].Node, name);

    /// <summary>
    /// Plays at the victim's position. Returns false, with nothing played, if the hero has no "Hit"
    /// sound.
    /// </summary>
    public bool PlayHeroHitSound(SoldierControllerBase hero, SoldierControllerBase victim) => stage.Sounds.PlayHeroHitSound(hero, victim);
}
