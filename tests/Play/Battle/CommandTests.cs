/*
 * Plays fights and checks the commands that a player can give in them: skills, routes, the back
 * key, and the switches for speed, automatic skills and skipping. A test first reaches an opponent
 * with RideToBandits or Meet, then calls MarchOut for the formation and Charge for the fight, and
 * only then uses the buttons of the fight page. Champions and Rabble are the opponents, chosen to
 * suit the test. StepsInTenFrames measures the speed of the fight from its clock, so a switch is
 * judged by its effect and not by its picture.
 */
using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Pages.Battle;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Battle;

/// <summary>Tests the player's commands during a fight.</summary>
public sealed class CommandTests : PlayedBattle
{
    [Fact]
    public void A_skill_is_cast_when_it_is_ready_and_waits_when_it_is_not()
    {
        RideToBandits(Champions);
        MarchOut();
        Charge();
        var panel = FightPage.SkillPanel;
        var card = panel.Heroes[0];
        var skill = card.Skills.HeroSkills[0];
        var casts = 0;
        card.Skills.OnCast += _ => casts++;
        // The skill must be ready and the armies must have met, so that the cast below can't fail
        // for want of either.
        game.Until(() => skill.CanCast && Fight.HasContact);
        PlayedGame.Step(60);
        game.Settle();
        PlayedGame.Keep("battle-fight");

        var above = At(card) + new Vector2(0, 250);
        Touch(TouchPhase.Began, At(card));
        // Moving the finger 250 units up from the card selects the first skill and shows its
        // description. Nothing is cast until the finger is lifted.
        Touch(TouchPhase.Moved, above);
        game.Settle();
        PlayedGame.Keep("battle-skills");
        Assert.Equal(skill.Desc, panel.SkillInfoBox.Desc.Text);
        Touch(TouchPhase.Ended, above);
        Assert.Equal((1, false), (casts, panel.SkillInfoBox.Node.Active));

        // While a hero performs a special attack, the route button only brings up a message.
        game.Until(() => card.Legion.Hero.IsSpecialAttack);
        Tap(FightPage.RouteButton);
        Read("LOC_UI_BATTLE_ORDERS_NOT_NOW");
        game.Until(static () => !Battle.Logic.CheckHasHeroInSpecialAttack());
        PlayedGame.Step(10);
        // The refused order must not be carried out later, so the fight still runs some frames
        // after the special attack has ended.
        Assert.Equal(GameState.GAME_STATE_GAME, Fight.State);
        // Another special attack may have begun during those frames, so the test waits again
        // before it taps.
        game.Until(static () => !Battle.Logic.CheckHasHeroInSpecialAttack());
        Tap(FightPage.RouteButton);
        game.Until(static () => RoutePage.IsShowed);
        Tap(RoutePage.StartButton);
        game.Until(static () => FightPage.IsShowed);

        PlayedGame.Drag(At(card), At(card) + new Vector2(0, 600));
        // A drag of 600 units goes beyond the skills, so none is selected and none is cast.
        Assert.Equal(-1, card.Skills.SelectedSkillIdx);
        PlayedGame.Drag(At(card), above);
        // The skill was cast shortly before and isn't ready. It stays selected, with index 0, and
        // the number of casts remains 1.
        Assert.Equal((1, 0), (casts, card.Skills.SelectedSkillIdx));
    }

    [Fact]
    public void A_tap_on_a_skill_casts_it_on_the_card_and_in_the_circle_that_a_tap_opens()
    {
        RideToBandits(Champions);
        MarchOut();
        Charge();
        var panel = FightPage.SkillPanel;
        var cast = new List<HeroSkill>();
        foreach (var card in panel.Heroes)
            card.Skills.OnCast += cast.Add;

        // Move the mouse over a skill that is ready. This must show the skill's description, but not cast the skill.
        var (hero, index) = AwaitReady();
        InputQueue.Post(new HoverEvent(At(hero.MiniSkillPoints[index])));
        PlayedGame.Step(2);
        Assert.Equal((hero.Skills.HeroSkills[index].Desc, true), (panel.SkillInfoBox.Desc.Text, panel.SkillInfoBox.NowHint.ActiveInTree));
        game.Settle();
        PlayedGame.Keep("battle-skill-asked");
        Tap(hero.MiniSkillPoints[index]);
        Assert.Equal([hero.Skills.HeroSkills[index]], cast);
        PlayedGame.Step(10);
        Assert.False(panel.SkillInfoBox.Node.Active);

        // Pressing a skill's button shows the skill's description. If the player moves the finger away before lifting it, the skill isn't cast.
        Touch(TouchPhase.Began, At(hero.MiniSkillPoints[index]));
        Assert.True(panel.SkillInfoBox.Node.Active);
        // The finger is lifted far from the button, so the list must still hold only the skill
        // from the first tap.
        Touch(TouchPhase.Ended, new Vector2(0, 200));
        Assert.Single(cast);

        (hero, index) = AwaitReady();
        Tap(hero);
        game.Settle();
        PlayedGame.Keep("battle-skill-circle");
        Tap(panel.SkillCircle.Buttons[index]);
        Assert.Equal((2, hero.Skills.HeroSkills[index], false), (cast.Count, cast[^1], panel.SkillCircle.Node.Active));

        // A second tap on the hero's card closes the circle of skills, and so does a tap outside of the circle.
        foreach (var place in new[] { At(hero), new Vector2(0, 200) })
        {
            // Opens the circle anew in each round, because the tap that follows has to close it
            // without casting anything.
            Tap(hero);
            Assert.True(panel.SkillCircle.Node.Active);
            PlayedGame.Tap(place.X, place.Y);
            Assert.Equal((2, false), (cast.Count, panel.SkillCircle.Node.Active));
        }

        (BattleUISkillHero Hero, int Index) AwaitReady()
        {
            // FindReady returns null as long as no skill is ready. The index found below is valid
            // for the hero's skills, the small buttons on the card and the buttons of the circle
            // alike.
            game.Until(() => panel.FindReady() != null);
            var ready = panel.FindReady()!;
            var card = ready.Node.GetInParents<BattleUISkillHero>()!;
            return (card, Array.IndexOf(card.MiniSkillPoints, ready));
        }
    }

    [Fact]
    public void A_hint_explains_how_to_cast_a_skill_until_the_player_has_done_it_once()
    {
        RideToBandits(Champions);
        MarchOut();
        Charge();
        var panel = FightPage.SkillPanel;
        game.Until(() => panel.Hint.Active);
        Assert.NotNull(panel.FindReady());
        game.Settle();
        PlayedGame.Keep("battle-hint");

        // The place is kept from here on, because a later call of FindReady may return another
        // hero.
        var card = At(panel.FindReady()!.Node.GetInParents<BattleUISkillHero>()!);

        // Touching a card opens the hero's skills and replaces the hint.
        Touch(TouchPhase.Began, card);
        Assert.Equal((false, true), (panel.Hint.Active, panel.OpenHint.ActiveInTree));
        PlayedGame.Keep("battle-hint-open");
        Touch(TouchPhase.Ended, card);
        // Lifting the finger without moving it leaves the skills open, so this hint stays until
        // the back key closes them.
        Assert.True(panel.OpenHint.ActiveInTree);
        PlayedGame.Escape();
        game.Until(() => panel.Hint.Active);
        // With automatic skills the player has nothing to cast, so the hint goes. It returns when
        // the switch is turned off.
        Tap(FightPage.AutoSkillButton);
        PlayedGame.Step();
        Assert.False(panel.Hint.Active);
        Tap(FightPage.AutoSkillButton);
        game.Until(() => panel.Hint.Active);

        PlayedGame.Drag(card, card + new Vector2(0, 250));
        // Waits for another ready skill, because without one the hint would be missing anyway and
        // the check would prove nothing.
        game.Until(() => panel.FindReady() != null);
        Assert.False(panel.Hint.Active);
        Retreat(FightPage.RetreatButton);
        GoHome(DefeatPage);
        SkipTalk();

        Meet(Champions);
        MarchOut();
        Charge();
        // The new battle has its own panel, so it's fetched again. What the player has learned
        // must hold for this battle as well.
        panel = FightPage.SkillPanel;
        game.Until(() => panel.FindReady() != null);
        PlayedGame.Step(10);
        Assert.False(panel.Hint.Active);
    }

    [Fact]
    public void The_back_key_goes_one_step_back_and_at_last_asks()
    {
        Meet(Champions);
        MarchOut();
        Tap(FormationPage.FinishButton);
        game.Until(static () => RoutePage.IsShowed);
        PlayedGame.Escape();
        // From the routes the key leads back to the formation and doesn't ask about a retreat.
        game.Until(static () => FormationPage.IsShowed && !RoutePage.Node.Active);
        Charge();
        Tap(FightPage.CounterButton);
        PlayedGame.Escape();
        // The first press closes only the panel with the counters, and the fight goes on.
        Assert.Equal((false, GameState.GAME_STATE_GAME), (FightPage.CounterPanel.Node.Active, Fight.State));
        for (var press = 0; press < 3; press++)
        {
            PlayedGame.Escape();
            game.Settle();
            // The presses take turns: the first opens the question, the second closes it and the
            // third opens it again, so that it can be answered below.
            Assert.Equal(press != 1, MenuManager.Instance.isPageShowed(PAGE_MESSAGEBOX_CONFIRM));
        }

        game.Tap("YesButton");
        game.Await(DefeatPage);
    }

    [Fact]
    public void A_card_shows_what_lies_on_its_legion_as_long_as_it_lasts()
    {
        const int Silence = 7;
        Meet(Champions);
        MarchOut();
        Charge();
        var card = FightPage.SkillPanel.Heroes[0];
        var silence = HeroSkillBuff.Create(Silence, Silence, Silence)!;
        // The short duration lets the test see the effect end as well as begin.
        silence.Init(source: null, duration: 3, additionValue: 0);
        card.Legion.AddBuff(silence);
        game.Until(() => card.Status.SpriteName == "BattleHeroStatus2");
        PlayedGame.Keep("battle-silenced");
        Assert.Contains(card.BuffIcons, icon => icon.SpriteName == silence.Data.Icon);
        // A hero who is silenced can't cast, so the card must not announce a ready skill.
        Assert.False(card.ReadyEffect.Active);
        game.Until(() => card.Status.SpriteName == "");
        Assert.DoesNotContain(card.BuffIcons, icon => icon.SpriteName == silence.Data.Icon);
    }

    [Fact]
    public void The_switches_work_and_hold_for_the_next_battle()
    {
        RideToBandits(Champions);
        MarchOut();
        Charge();
        var page = FightPage;
        // At normal speed one frame is one step of the fight, which gives 10. The speed button is
        // hidden at first, and is tapped only after automatic skills have been switched on.
        Assert.Equal((false, 10), (page.SpeedUpButton.Node.Active, StepsInTenFrames()));
        Tap(page.AutoSkillButton);
        Tap(page.SpeedUpButton);
        Assert.Equal(20, StepsInTenFrames());
        Tap(page.SpeedUpButton);
        Assert.Equal(40, StepsInTenFrames());
        Tap(page.HeroIconToggleButton);
        Tap(page.ChangeCameraModeButton);

        Tap(page.CounterButton);
        // The panel with the counters stops the fight while it's open, and closing it brings back
        // the speed chosen before.
        Assert.Equal(0, StepsInTenFrames());
        game.Settle();
        PlayedGame.Keep("battle-counters");
        Tap(page.CounterPanel.LeftBtn);
        game.See("4/4");
        // Turns the factor into a bonus in per cent: a factor of 1.25 would be shown as +25%.
        game.See($"+{MathF.Round((Fight.DamageFactors.GetDamageFactor(SoldierType.SOLDIER_CROSSBOWMAN, SoldierType.SOLDIER_ELEPHANT) - 1) * 100)}%");
        game.Settle();
        PlayedGame.Keep("battle-counter-cards");
        Tap(page.CounterPanel.CloseButton);
        Assert.Equal(40, StepsInTenFrames());

        // Waits until the countdown is surely over, so that the refusal below has another reason
        // than the time.
        game.Until(static () => Fight.Time > GameBattleConfig.BATTLE_SKIP_CD + 1);
        Read("LOC_UI_BATTLE_SKIP_WHEN");
        Tap(page.SkipButton);
        Read("LOC_NOT_ALLOW_SKIP_BATTLE");
        Retreat(page.RetreatButton);
        GoHome(DefeatPage);
        // Outside of battle the game must run at normal speed, even though the fight was left at
        // fourfold speed.
        Assert.Equal(1, Time.Scale);
        SkipTalk();

        Meet(Rabble);
        MarchOut();
        Charge();
        // Automatic skills, the hidden signs of the legions and the fourfold speed are all taken
        // over into the new battle.
        Assert.Equal((true, false, 40), (FightPage.SkillPanel.AutoSkillEnabled, Battle.Stage.Legions.AreOn, StepsInTenFrames()));
        Tap(FightPage.SpeedUpButton);
        Tap(FightPage.AutoSkillButton);
        // The level is lowered only after automatic skills have been switched off, because the
        // limit of level 8 is tested on switching them on.
        Arrange(static player => player.Record.Level = 7);
        Tap(FightPage.AutoSkillButton);
        game.See(Hufu.Game.Core.Util.Fill("LOC_UI_LEVEL_LIMIT_TIP", 8));
    }

    [Fact]
    public void A_far_stronger_player_may_skip_after_ten_seconds()
    {
        RideToBandits(Rabble);
        MarchOut();
        Charge();
        Tap(FightPage.SkipButton);
        // A tap during the countdown must not decide the battle.
        Assert.False(Battle.IsDecided);
        game.Until(static () => Fight.Time > GameBattleConfig.BATTLE_SKIP_CD - 0.5f);
        // Half a second before the end the countdown already reads 0, but the button has yet to
        // allow the skip.
        Assert.Equal(("0", false), (FightPage.SkipButton.Countdown.Text, FightPage.SkipButton.Condition.Active));
        game.Until(static () => FightPage.SkipButton.IsAllowed);
        Tap(FightPage.SkipButton);
        // The button must open within a second after the countdown ends, and not before.
        Assert.InRange(Fight.Time, GameBattleConfig.BATTLE_SKIP_CD, GameBattleConfig.BATTLE_SKIP_CD + 1);
        game.Await(VictoryPage);
    }

    private static int StepsInTenFrames()
    {
        // Two frames pass first, so that a switch tapped just before has taken effect when the
        // measurement starts.
        PlayedGame.Step(2);
        var before = Fight.Time;
        PlayedGame.Step(10);
        // Divides the elapsed time by the length of one step. Double speed gives 20, a stopped
        // fight gives 0, and rounding removes the small errors of the float clock.
        return (int)MathF.Round((Fight.Time - before) / Fight.StepSeconds);
    }
}
