/*
 * Checks hero widgets and a power formula without walking through the game's pages. Make builds a
 * single part of a layout on a node of its own, the test fills it with data and reads its labels,
 * and then destroys the node so that nothing stays behind in the game that the tests of this class
 * share. The test of a foreign hero's power needs no widget and builds its troops from protocol
 * messages instead.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Pages.Heroes;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Play.Tests;

/// <summary>Tests small widgets that show a hero on various pages, such as the portrait of a pupil or the bar for gained experience.</summary>
public sealed class HeroWidgetTests(PlayedRuler game) : RosterTest(game)
{
    [Fact]
    public void Another_players_hero_is_strengthened_by_his_owners_atlas_fates_and_effects()
    {
        var fate = EffectFateTable.Instance.findById(HeroHeroClassTable.Instance.findById(2)!.Fate[0])!;
        // The power with nothing added is the yardstick. The atlas, an effect and the partners of
        // a fate are then added one at a time, and each has to raise it.
        var alone = Power(static _ => { });
        Assert.True(Power(static troop => troop.Atlashero.Add(2)) > alone);
        Assert.True(Power(static troop => troop.Effs.Add(new CommonEffect { Eid = 51, Targettype = 0, Valueadd = 20 })) > alone);
        Assert.True(Power(troop => troop.General.AddRange(fate.HeroIds.Where(static id => id is not (0 or 2)).Select(General))) > alone);
        // Fills the troop with copies of the hero instead of his partners. The power must not
        // change, so a fate depends on who is there and not on how many.
        Assert.Equal(alone, Power(troop => troop.General.AddRange(fate.HeroIds.Skip(1).Select(static _ => General(2)))));

        static BattleEnemy General(int card) => new() { Heroid = (uint)card, Star = 5, Level = 30, Strength = 90, Leadership = 90, Wisdom = 70 };

        static int Power(Action<TroopInfo> equip)
        {
            // A new troop for each call keeps one addition from leaking into the next. The callers
            // only append generals, so index 0 remains the hero who is measured.
            var troop = new TroopInfo { General = { General(2) } };
            equip(troop);
            return HeroPowerHelper.GetPowerFromBattleEnemy(troop, troop.General[0]);
        }
    }

    [Fact]
    public void The_animation_of_a_hero_s_gain_starts_at_the_level_before_it()
    {
        var gain = Make<HeroLevelUpItemUI>("hero-gain");
        // The hero stands at level 3 with 53 points after gaining 194. Of these, 53 fall in level
        // 3 and 141 in level 2, so the animation starts half way through level 2 and ends a tenth
        // into level 3.
        gain.init(new LocalHeroData { BaseHeroData = HeroHeroTable.Instance.findById(2), HeroLevel = 3, HeroExp = 53 }, expGain: 53 + 141);
        Assert.Equal(("2", 0.5f), (gain.Level.Text, gain.Exp.FillAmount));
        PlayedGame.Step(60);
        Assert.Equal(("3", 0.1f), (gain.Level.Text, gain.Exp.FillAmount));
        gain.Node.Destroy();
    }

    [Fact]
    public void A_pupil_shows_the_skills_that_his_teacher_has_too_and_counts_his_rest_down()
    {
        var card = Make<LearnHeroForSelect>("hero-learner");
        // A copy, so the changed rest time doesn't touch the player's own hero.
        var hero = Player.IsGetHeroByClass(2)!.ShallowClone();
        // This is one hour, one minute and one second, so each part of the label is put to the
        // test.
        hero.CdTime = 3661;
        card.InitHeroData(2, hero, isProperty: false);
        Assert.Equal((4, "Rested in 01:01:01"), (card.Skills.Count(static skill => skill.Node.Active), card.CdTimeLabel.Text));
        // With 0 as the teacher there is nobody to share a skill with, so no skill may show.
        card.InitHeroData(0, hero, isProperty: false);
        Assert.DoesNotContain(card.Skills, static skill => skill.Node.Active);

        hero.CdTime = 0;
        // The card has to notice the end of the rest by itself while the game runs, since it isn't
        // filled again.
        PlayedGame.Step(35);
        Assert.False(card.Rest.Active);
        card.Node.Destroy();
    }

    /// <summary>
    /// Tests both forms of the "hero-bond" widget. One form shows how many souls the player has collected to recruit a hero. The other form shows the
    /// player's friendship with a hero.
    /// </summary>
    [Fact]
    public void A_hero_s_bond_shows_either_the_collected_souls_or_the_friendship()
    {
        const int GuanYu = 2;
        var bond = Make<GeneralSoulListGeneralSoul>("hero-bond");
        var needed = SoulTab.Needed(GuanYu)!.Value;
        // The order matters: the first round needs a player who is short of souls, and the second
        // gives him the full number.
        foreach (var isEnough in new[] { false, true })
        {
            if (isEnough)
                Give(AwardItemType.GENERALSOUL, (uint)needed, GuanYu);
            bond.InitHeroData(GuanYu, isFriendship: false);
            Assert.Equal(
                ($"{Player.GetGeneralSoulByClass(GuanYu)}", isEnough, !isEnough),
                (bond.HeroClassNumber.Text, bond.RecruitButton.Active, bond.HeroClassProgressBar.Node.Active));
        }

        bond.InitHeroData(GuanYu, isFriendship: true);
        // A hero without a friendship record counts as level 0, and this form has no button for
        // recruiting.
        Assert.Equal((Wording.Level(Player.GetHeroFriendshipByClass(GuanYu)?.Level ?? 0), false), (bond.HeroClassNumber.Text, bond.RecruitButton.Active));
        bond.Node.Destroy();
    }

    [Fact]
    public void The_viewer_of_paintings_goes_from_the_first_hero_back_to_the_last()
    {
        var viewer = Make<HeroPaintViewer>("paint-viewer");
        PlayedGame.Step();
        // The viewer starts at the first hero, so one step to the left must wrap round to the last
        // row of the table, whose id appears in the name.
        Events.Of(viewer.LeftButton).Click.Raise(viewer.LeftButton);
        Assert.EndsWith($"({HeroHeroClassTable.Instance.row(HeroHeroClassTable.Instance.NumRows - 1).ID})", viewer.HeroName.Text);
        viewer.Node.Destroy();
    }

    /// <summary>
    /// The caller owns the result and has to destroy its node. A part without a component of type T
    /// would give null here, and the test would fail at its first use.
    /// </summary>
    private static T Make<T>(string part)
        where T : Component => LayoutBuilder.Build(LayoutParser.Parse("test", part), new Node("Stand")).Get<T>()!;
}
