/*
 * Compares the names used by the skill, action, buff, hero and projectile data with the effects,
 * sounds and animation clips that can be loaded. No fight is run: each test reads whole tables,
 * collects names and asserts that the list of offenders is empty. A failure therefore shows the
 * offending entries themselves.
 */
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.BattleView.Tests;

/// <summary>Checks that the content has every asset that the tables or a fight can ask for.</summary>
public sealed class ContentTests : StageTest
{
    [Fact]
    public void Every_named_effect_and_sound_exists()
    {
        var factory = new BattleResLoader(new Marks()).Factory;
        var skills = HeroSkillSkillTable.Instance.filter(static _ => true);
        var actions = HeroSkillActionTable.Instance.filter(static _ => true);
        var buffs = HeroSkillSkillBuffTable.Instance.filter(static _ => true);
        var shots = BattleContent.FromResources().Figures.Projectiles;
        // Some names are built by rule and not stored in a table: one release effect per star of a
        // skill, and a "Hit" effect for each projectile with a life time above 0.
        string[] names =
        [
            .. skills.SelectMany(static skill => new[] { skill.EffectName, skill.DamageEffectName, $"SfxMyHeroSkillReleaseStar{skill.Star}" }),
            .. actions.SelectMany(static action => new[] { action.EffectName, action.ShootObjectName }),
            .. buffs.SelectMany(static buff => new[] { buff.AppearEffectName, buff.EffectName }),
            .. shots.Keys,
            .. shots.Where(static shot => shot.Value.LifeTime > 0).Select(static shot => shot.Key + "Hit"),
        ];
        // An empty name means that no effect is wanted, so it is skipped here and in the check of
        // the sounds.
        Assert.DoesNotContain(names, name => name != "" && !factory.Validate(name));

        // The effects of skills and the effect at the start of a buff are played only once, so they must not loop. The effect that is shown while a
        // buff lasts must loop.
        var started = skills.SelectMany(static skill => new[] { skill.EffectName, skill.DamageEffectName }).Concat(buffs.Select(static buff => buff.AppearEffectName));
        // The patterns do not match null, so an effect that cannot be loaded passes both loop
        // checks. The check of the names above has to catch it.
        Assert.DoesNotContain(started, name => factory.Load(name) is { Loops: true });
        Assert.DoesNotContain(buffs, buff => factory.Load(buff.EffectName) is { Loops: false });

        var sounds = names.Select(name => factory.Load(name)?.Sound ?? "").Concat(skills.Select(static skill => skill.SoundGroup));
        Assert.DoesNotContain(sounds.Distinct(), static sound => sound != "" && ResourceManager.getResource<byte[]>($"Sounds/{sound}") == null);
    }

    [Fact]
    public void No_two_skills_look_alike()
    {
        var shown = HeroSkillSkillTable.Instance.filter(static skill => skill.EffectName != "").GroupBy(static skill => skill.EffectName);
        Assert.Empty(shown.Where(static alike => alike.Count() > 1).Select(static alike => alike.Key));
    }

    [Fact]
    public void Every_figure_has_the_clips_that_the_fight_plays()
    {
        var figures = BattleContent.FromResources().Figures;
        foreach (var model in HeroHeroTable.Instance.filter(static _ => true).Select(static card => card.HeroModel).Distinct())
        {
            var hero = LegacyAnimation.Place(ResourceManager.getResource<Model>($"Character/{model}")!, new Node(model), isEnemy: true);
            // Except leaves the clips that are needed but that the model lacks. "attack1" is added
            // by hand because the test wants it whether or not HeroClips lists it.
            Assert.Empty(figures.HeroClips.Keys.Append("attack1").Except(hero.AnimNameList));
        }

        for (var kind = SoldierType.SOLDIER_ARCHER; kind < SoldierType.NUM; kind++)
        {
            var clips = FigureResources.Instance.getSpriteCharacterAnimationListData(Const.GetSoldierTypeName(kind));
            Assert.Empty(figures.SoldierClips.Keys.Concat(["attack1", "attack2"]).Except(clips.AnimNames));
        }
    }
}
