/*
 * Plays duels that begin in other ways than a training bout: from an adventure on the map, from a
 * step of a hero's story, from messages that the test pushes as the server, and under the tutorial
 * guide. Each test first prepares the state that leads to its duel, then checks what the pages and
 * the stage show and what remains afterwards. The watched siege duel has no fighting server behind
 * it: its beginning, turns and end are tied together only by their common battle id, and the
 * client shows no more than it has been sent.
 */
using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Duel;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.World.WorldMonster;
using static Hufu.Play.Tests.Duel.PlayedDuel;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Play.Tests.Duel;

/// <summary>Tests duels for different purposes, and what follows each of them.</summary>
public sealed class DuelOccasionTests : DuelJourney
{
    /// <summary>
    /// Prefix by which the guide test picks the duel's events out of everything the guide reports.
    /// </summary>
    private const string OfDuels = "on_battle_vs";
    /// <summary>
    /// A hero class, not a hero id: it is looked up with sGetHeroNameByClass.
    /// </summary>
    private const int ZhangFei = 3;

    [Fact]
    public void An_adventure_waits_after_a_lost_duel_and_is_collected_after_a_won_one()
    {
        var row = NewAdvEventTable.Instance.find(static row => row.SubType == NewAdvEventSubType.SINGLE_HANDED)!;
        // The adventure is begun on the server before the game starts, so the client finds it on
        // entering.
        Arrange(ruler => ruler.Get<Adventures>().Begin(1, row));
        game.Start(Hufu.LocalServer.SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        // The loss must come first, because a won duel ends the adventure. The check at the top of
        // the second pass thus proves that the loss left it open.
        foreach (var wins in (bool[])[false, true])
        {
            Assert.False(Player.AdvDataNew.getEvent(1, row.ID)!.IsOver);
            RideTo(Figure(MonsterType.ADVANTURE_EVENT_CONTINUEOUS_BATTLE, (ulong)row.ID)!);
            Listen();
            game.FightDuel(attacks: wins);
            TakeAward();
            Keep($"duel-adventure-{wins}");
            Listen();
            if (wins)
                TakeAward();
            game.Until(static () => Player.CurrentCityId > 0);
            // Prepares the second pass, which has to be won. In the first pass the hero must still
            // have his ordinary strength.
            MakeMighty();
            if (IsUp(Popup))
                Back(Popup);
        }

        Assert.Null(Player.AdvDataNew.getEvent(1, row.ID));
    }

    [Fact]
    public void A_story_sends_the_enemy_of_its_step_and_is_only_left_on_purpose()
    {
        const int Story = 25;
        // Chapter and step are taken from the table row, so that the story, the page and the
        // request below all speak of the same duel.
        var duel = BiographyStepsTable.Instance.find(static row => row is { CountryOrHeroID: Story, Action: ActionType.BATTLE_VS })!;
        var chapter = duel.ChapterID;
        var step = duel.Step;
        MakeMighty();
        Arrange(ruler =>
        {
            Hufu.LocalServer.Heroes.Recruiting.Give(ruler, Story).StarLevel = 5;
            ruler.Get<Stories>().Begin(new StoryChapter(true, Story, (uint)chapter));
        });
        game.Welcome();
        Player.IsBioHeroBattle = true;
        MenuHelper.ShowVSChooseHeroPage(VSType.BIOGRAPHY, step, Story, chapter, s: true);
        var page = game.Await<VSChooseHeroUI>(Chooser);
        Assert.Equal((Util.sGetHeroNameByClass(ZhangFei), false), (page.OpponentHeroName.Text, page.BackButton.Node.Active));
        // With the back button hidden, Escape is the way out, and it asks first. "No" keeps the
        // page, and "Yes" further down closes it and ends the story battle.
        PlayedGame.Escape();
        game.Tap("NoButton");
        game.AwaitGone(PAGE_MESSAGEBOX_CONFIRM);

        var hero = game.PickChampion();
        var chosen = 0;
        var story = new Following();
        // In a story the page doesn't start the duel itself. It only announces the chosen hero's
        // class, which is caught here and compared with the picked hero.
        story.Hear<Const.BioBattleVSData>(Const.UIEvents.EVENT_VS_BIO_SELECT_HERO, choice => chosen = choice.heroClass);
        Tap(page.StartBtn);
        Assert.Equal((hero.BaseHeroData.Class, false), (chosen, page.StartVSButton.Node.Active));
        PlayedGame.Escape();
        game.Tap("YesButton");
        game.AwaitGone(Chooser);
        Assert.False(Player.IsBioHeroBattle);

        // Registered before the request is sent, so that the server's answer can't arrive unheard.
        // The test does here what the story would do: it asks for the duel and shows it.
        story.Hear(Player.OnVsBattleBegin, static () => VSLoading.Show(true));
        Hufu.Game.Net.NetHelper.reqVSBattleBeginForBio(hero.UID, step, isHeroBiography: true, Story, chapter);
        game.AwaitCharge();
        story.End();
        Assert.Equal(page.OpponentHeroName.Text, Stage.RightHero.HeroName);
        Plan([.. Enumerable.Repeat(VSInputType.ATTACK, VSController2.MaxRound)]);
        game.LeaveDuel(game.AwaitResult().ReturnButton);
        Assert.True(Player.BattleResult);
        TakeAward();
    }

    [Fact]
    public void A_siege_duel_is_watched_from_the_own_side_and_may_end_in_a_draw()
    {
        // The player's own side stands second in the message, yet the checks below expect it as
        // MyHero. The order of Players is also the order of State in each turn.
        var duel = new VSBattleBeginAck
        {
            BattleId = 77,
            Type = (uint)VSType.WORLD_WAR,
            Players =
            {
                new VSBattlePlayer { Id = 10, Force = Enemy, Hp = 140, Strength = 91 },
                new VSBattlePlayer { UserId = 4242, UserName = "Old Fox", Id = 4, Force = (uint)Player.ForceId, Hp = 140, Strength = 96 },
            },
        };
        Arrange(ruler => ruler.Push(MessageId.ReqVSBattleBegin, duel));
        // The pushed beginning alone opens no stage. That takes VSLoading.Show.
        Assert.Null(VSController2.Instance);
        VSLoading.Show(true);
        game.Until(static () => IsUp(PAGE_WAITING));
        Arrange(ruler => ruler.Push(MessageId.VSBattleTurn, Turn(1)));
        game.Until(static () => Stage.CurrentTime > 6);
        PlayedGame.Keep("duel-watched");
        Assert.Equal($"{Util.sGetHeroNameById(4)}\n(Old Fox)", Hud.MyHero.HeroName.Text);
        Assert.EndsWith($"({Util.sGetForceName(Enemy, withColor: false)})", Hud.OpponentHero.HeroName.Text);
        // The second state of the turn belongs to the own hero, so his 140 points have become 120,
        // not 115.
        Assert.Equal(("120/140", false), (Hud.MyHero.HeroHPNumber.Text, Hud.ButtonRoot.Active));
        // No turn after the first has been sent, so the duel stops the clock to wait. Leaving must
        // set it running again, or the whole game would stand still.
        game.Until(static () => Time.Scale == 0);
        game.LeaveDuel(Hud.QuitReplayButton);
        Assert.Equal(1, Time.Scale);

        // Show the duel again, and leave it right before a clash. The clash must not start after that.
        VSLoading.Show(true);
        game.Until(static () => VSController2.Instance?.CurrentTime > 4.5f);
        game.LeaveDuel(Hud.QuitReplayButton);

        Arrange(ruler => ruler.Push(MessageId.VSBattleTurn, Turn(5)));
        VSLoading.Show(true);
        game.Until(static () => VSController2.Instance?.CurrentTime > 36);
        // Even after the turn of round 5 the result stays hidden until the server sends the end.
        Assert.False(Hud.ResultPage.Node.Active);
        // Player1Victory is left at its default of 0, which the client shows as a draw.
        Arrange(static ruler => ruler.Push(MessageId.VSBattleEnd, new VSBattleEnd { BattleId = 77 }));
        var result = game.AwaitResult();
        PlayedGame.Keep("duel-drawn");
        // 120 of 140 points are 85.7 percent, and the page cuts this to 85. The 5 is the number of
        // the last turn sent.
        Assert.Equal((Util._T("LOC_VS_DRAWN"), "85%", "5"), (result.Verdict.Text, result.RightBot_TiLiNum.Text, result.RightBot_RoundNum.Text));

        static VSBattleTurn Turn(uint number) => new()
        {
            BattleId = 77,
            Turn = number,
            State = { new VSBattleUnitState { Hp = 115, OptType = 1 }, new VSBattleUnitState { Hp = 120, OptType = 1 } },
        };
    }

    [Fact]
    public void A_newcomers_charge_waits_for_the_guide()
    {
        var guide = TutorialSystem.Instance;
        typeof(TutorialSystem).GetProperty(nameof(guide.LastId))!.SetValue(guide, 0);
        Player.TutorialType = 1;
        // A bare panel that takes the place of the lesson. It is registered under the page name
        // that the duel opens, so IsShowed tells when the duel has reached the guide.
        var lesson = new Node("Lesson").Add(new MenuPanel { PageName = "TutorialVSInput", RegisterToMenuManager = true });
        MenuHelper.ShowVSChooseHeroPage(VSType.TRAINNING, 1001);
        game.PickChampion();
        Tap(PlayedGame.Find<VSChooseHeroUI>(Chooser).StartVSButton);
        game.Until(() => lesson.IsShowed);
        // Many steps pass without the clock moving, which shows that the charge is really held
        // back and not merely slow to begin.
        PlayedGame.Step(120);
        Assert.Equal(0, Stage.CurrentTime);

        var heard = new List<string>();
        guide.OnEvent += (_, name, _) => heard.Add(name);
        guide.SendEvent(TYPE_BATTLE_VS, EVENT_BATTLE_VS_START, null);
        game.AwaitCharge();
        Tap(guide.GetData(TYPE_BATTLE_VS, DATA_BATTLE_VS_INPUT_BTN_1)!);
        // The first duel event is the start that the test sent itself, so it is skipped. What
        // remains must be the duel's own reports, in this order.
        Assert.Equal([EVENT_BATTLE_VS_START_HIDE_BLOCK, EVENT_BATTLE_VS_CLICK_ATTACK_BTN], heard.Where(static name => name.StartsWith(OfDuels)).Skip(1));
    }
}
