/*
 * Plays single tutorial rows and checks what happens when the player leaves the expected path:
 * back key, stray taps, a skipped talk, a restart or a lost link. A test gets a guided player from
 * BeginAt, may hook its Before callback, and lets Until or UntilDone carry the tutorial to the
 * wanted state before it asserts. Pages and progress are read from global singletons such as
 * MenuManager and TutorialSystem, so a wait has to come before the lookups that depend on it.
 * xUnit creates and disposes one instance per test case, so no PlayedGame is shared between cases.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Pages.Camp;
using Hufu.Pages.Items;
using Hufu.Pages.Skills;
using Hufu.Pages.Tutorial;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>
/// Tests that the player can continue the tutorial after an interruption, such as a lost connection. Also tests details of some lessons.
/// </summary>
public sealed class InterruptedRowTests : IDisposable
{
    /// <summary>
    /// These ids are passed to BeginAt as the capital. They must stay compile-time constants
    /// because InlineData accepts nothing else.
    /// </summary>
    private const int Wu = 9;
    private const int Shu = 5;
    private const int Wei = 3;

    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_back_key_does_nothing_between_two_lessons()
    {
        var player = game.BeginAt(20);
        var frames = 0;
        game.Until(() =>
        {
            // Acts on evaluations 0, 24, 48 and so on, while the condition below is tested on each
            // evaluation, so that a short gap between two lessons is noticed.
            if (frames++ % 24 == 0)
                player.Act();
            // The gap is the moment when row 20 is the last completed one and the tutorial is
            // still leading, but no lesson panel is shown.
            return TutorialSystem.Instance is { LastId: 20, IsLeading: true } && !MenuManager.Instance.ShowPanels.OfType<TutorialControllerBase>().Any();
        });
        PlayedGame.Escape();
        // Gives the quit page time to open. Without these steps, the assertion could pass merely
        // because it looked too early.
        PlayedGame.Step(10);
        Assert.False(MenuManager.Instance.isPageShowed(PAGE_QUIT));
    }

    /// <summary>
    /// When the player chooses the first hero, skills for later levels are shown as locked. The chosen hero must start with exactly the skills that
    /// weren't locked.
    /// </summary>
    [Theory]
    [InlineData(Wei)]
    [InlineData(Shu)]
    public void The_first_hero_comes_with_the_skills_that_were_shown_as_his(uint capital)
    {
        var player = game.BeginAt(3, capital: capital);
        string[] own = [];
        player.Before = _ =>
        {
            // A filled list marks the check as done, so the body runs once although the hook is
            // called repeatedly.
            if (own.Length > 0 || Scenes.FindComponent<ChooseFirstHeroInfo>() is not { Node.ActiveInTree: true } info)
                return;
            var seen = info.Skills.Where(static slot => slot.Node.Active).ToList();
            own = [.. seen.Where(static slot => !slot.SkillLock.Node.Active).Select(static slot => slot.SkillName.Text)];
            // Needs at least one locked slot, because Find returns null otherwise. The first
            // locked slot has to be the one that opens at level 10.
            var later = seen.Find(static slot => slot.SkillLock.Node.Active)!;
            Assert.Equal(Util.Fill("LOC_UI_SKILL_SLOT_OPENS", Wording.Level(10), ""), later.Level!.Text);
            PlayedGame.Step(60);
            PlayedGame.Keep($"first-hero-skills-{capital}");
            PlayedGame.Tap(later.Node);
            var page = game.Await<SkillInfoUI>(PAGE_SKILL_INFO);
            PlayedGame.Step(30);
            PlayedGame.Keep("first-hero-later-skill");
            Assert.Equal("", page.Face.SkillLevel!.Text);
            Assert.EndsWith(Util.Fill("LOC_UI_SKILL_UP_UNLOCK_LEVEL", 10, 1), page.Face.SkillDescription!.Text);
            // Closes the skill page before the hook returns, so that the player goes on from the
            // page on which the hook found it.
            PlayedGame.Escape();
            game.AwaitGone(PAGE_SKILL_INFO);
        };
        player.UntilDone(3);
        Assert.NotEmpty(own);
        // Compares the names in order as well, so the hero's skills must be listed as the slots
        // were.
        Assert.Equal(own, PlayerData.Instance.Heroes[0].HeroSkills.Select(static skill => Util._T(skill.BaseSkillData.Name)));
    }

    [Fact]
    public void A_tap_beside_a_capital_leads_back_to_the_map_where_only_lands_hear_taps()
    {
        var player = game.BeginAt(2);
        player.Until(static () => Scenes.FindComponent<ChooseBornCityMapCityInfo>() is { Node.ActiveInTree: true });
        var info = Scenes.FindComponent<ChooseBornCityMapCityInfo>()!;
        PlayedGame.Step(30);
        var lords = info.Node.GetInParents<MenuPanel>()!.Node.AllBelow<ChooseBornCityMapForce>();
        // Single also fails if no lord or more than one carries the award. The one that does must
        // be the located one.
        Assert.True(lords.Single(static lord => lord.Award.Active).Locate.Active);
        var other = lords.Where(static lord => !lord.Locate.Active).MinBy(static lord => lord.Node.Position.X)!;
        PlayedGame.Tap(other.Background.Node);
        PlayedGame.Step(30);
        PlayedGame.Keep("born-map");
        Assert.False(info.Node.ActiveInTree);

        // Tap a transparent corner of the country's picture. This must not select the country.
        var corner = other.Background.Node.ToWorld(new Vector3(2 - other.Background.Width / 2, 2 - other.Background.Height / 2, 0)).AsVector2();
        // The point lies 2 units inside two edges: for a picture of 100 by 60, it is (-48, -28)
        // from the centre. If a lord had land there, the next tap would rightly select him and the
        // test would prove nothing.
        Assert.DoesNotContain(lords, lord => lord.HasLandAt(corner));
        PlayedGame.Tap(corner.X, corner.Y);
        PlayedGame.Step(30);
        Assert.False(info.Node.ActiveInTree);

        // Tap the chest of each lord. This must select his country.
        foreach (var lord in lords)
        {
            // Apart from the background, exactly one image may lie below a lord, otherwise Single
            // throws.
            var picture = lord.Node.AllBelow<Image>().Single(image => image != lord.Background);
            var chest = picture.Node.ToWorld(new Vector3(0, -picture.Height / 5, 0));
            PlayedGame.Tap(chest.X, chest.Y);
            PlayedGame.Step(30);
            PlayedGame.Keep($"born-city-{lord.ForceId}");
            Assert.True(info.Node.ActiveInTree);
            Assert.Equal(ForceForceTable.Instance.findById(lord.ForceId)!.Capital, info.CityId);
            // Taps beside the capital to return to the map. If the info stayed open, the next
            // round's check that it is shown would pass without a selection.
            PlayedGame.Tap(-900, -500);
            PlayedGame.Step(30);
        }
    }

    [Fact]
    public void The_tutorial_waits_for_the_player_and_presses_no_button_itself()
    {
        var player = game.BeginAt(6);
        var pressed = new List<Button>();
        player.Until(static () => MenuManager.Instance.getPageState(PAGE_CITY) == MenuPanel.Status.SHOW
            && MenuManager.Instance.ShowPanels.OfType<TutorialControllerBase>().Any(static lesson => lesson.FingerObject.ActiveInTree));
        // Subscribes only now, so that the taps that led here are not recorded, and unsubscribes
        // before UntilDone taps again.
        Button.AnyClick += pressed.Add;
        // The cast cuts off the fraction before the multiplication: a Patience of 2.5 would give 2
        // * 2 * 30 = 120 steps.
        PlayedGame.Step((int)GuideStep.Patience * 2 * 30);
        Button.AnyClick -= pressed.Add;
        Assert.Empty(pressed);
        player.UntilDone(6);
    }

    /// <summary>
    /// The player gets grain twice: first as an award, then from the harvest. The harvest must only be shown after the award's page has closed, so
    /// that the player sees both amounts.
    /// </summary>
    [Fact]
    public void The_grain_of_an_award_is_counted_before_the_grain_of_the_harvest()
    {
        var player = game.BeginAt(20);
        var pages = MenuManager.Instance;
        var grain = PlayerData.Instance.Provisions;
        player.Until(() => pages.getPageState(PAGE_BAG_USE_ITEM) == MenuPanel.Status.SHOW);
        PlayedGame.Keep("first-award");
        var award = PlayedGame.Find<BagUseItemAwardUI>(PAGE_BAG_USE_ITEM).AwardRoot.Node.AllBelow<PropItemBox>()[0].AllNumber;
        player.Until(() => !pages.isPageShowed(PAGE_BAG_USE_ITEM));
        // Only the award may have been added at this point. A harvest counted too early would make
        // the sum too large.
        Assert.Equal(grain + award, PlayerData.Instance.Provisions);

        var harvest = "";
        player.Until(() => (harvest = Arriving()?.Number.Text ?? "").Length > 0);
        // Whatever exceeds the starting grain and the award must be the harvest: with 100 at
        // first, an award of 20 and 150 now, the text must be "+30".
        Assert.Equal($"+{PlayerData.Instance.Provisions - grain - award}", harvest);

        // Yields null while the camp page is closed or no farmland gain has its second tween
        // active, so the wait above goes on until the text can be read.
        CampGain? Arriving() => pages.isPageShowed(PAGE_CAMP)
            ? PlayedGame.Find<CampUI>(PAGE_CAMP).Node.AllBelow<CampGain>().Find(static gain => gain.Kind == NetMsg.CampType.FarmlandCamp && gain.Tweens[1].Node.ActiveInTree)
            : null;
    }

    /// <summary>If the player skips the talk in their first adventure, the tutorial must still continue.</summary>
    [Theory]
    [InlineData(1, 26)]
    [InlineData(2, 30)]
    public void Whoever_skips_the_talk_of_his_first_adventure_is_led_on(uint track, uint row)
    {
        var player = game.BeginAt(row, track);
        player.Until(() =>
        {
            if (MenuManager.Instance.getPageState(PAGE_DIALOG) == MenuPanel.Status.SHOW)
                PlayedGame.Escape();
            return TutorialSystem.Instance.LastId >= row;
        });
    }

    [Fact]
    public void Whoever_has_left_the_game_in_the_first_battle_is_led_back_into_it_from_where_he_stands()
    {
        var player = game.BeginAt(8);
        player.Until(static () => MenuManager.Existing?.getPageState("TutorialBattle") == MenuPanel.Status.SHOW);
        // Starts the game again with the same account, in the middle of the battle, so the
        // tutorial has to resume from the progress kept for that account.
        game.Start(GuidedPlayer.Account);
        player.Until(static () => MenuManager.Existing?.getPageState(PAGE_BATTLE_INFO) == MenuPanel.Status.SHOW);
        PlayedGame.Step(30);
        PlayedGame.Keep("back-beside-bandits");
        var engage = TutorialSystem.Instance.GetData(PAGE_BATTLE_INFO, Const.TutorialGuide.DATA_BATTLE_INFO_UI_START_BUTTON)!;
        // The button registered for the guide must sit on a tutorial panel and not on the battle
        // page itself.
        Assert.IsAssignableFrom<TutorialControllerBase>(engage.GetInParents<MenuPanel>());
        player.UntilDone(8);
    }

    /// <summary>Cuts the connection during a section of the tutorial. The player must still be able to finish this section.</summary>
    [Theory]
    [InlineData(1, 8, Wu, 15)]
    [InlineData(1, 13, Wei, 9)]
    [InlineData(1, 24, Shu, 6)]
    [InlineData(2, 9, Wu, 7)]
    [InlineData(1, 30, Wei, 14)]
    public void The_tutorial_goes_on_after_a_lost_connection(uint track, uint row, uint capital, int taps)
    {
        var player = game.BeginAt(row, track, capital);
        // Counts the hook's calls down to zero, so the link is cut after the given number of them,
        // at a different point of the section in each case.
        player.Before = _ => taps--;
        player.Until(() => taps <= 0);
        game.Interrupt(isLink: true);
        player.UntilDone((int)row);
        player.Until(static () => MenuManager.Existing?.isPageShowed(PAGE_MAIN) == true && !LevelLoader.IsLoadingLevel);
        Assert.True(TutorialSystem.Instance.LastId >= row);
    }
}
