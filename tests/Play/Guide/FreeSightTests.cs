using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Pages.Common;
using Hufu.Pages.Court;
using Hufu.Pages.Maps;
using Hufu.Pages.Quests;

namespace Hufu.Play.Tests.Guide;

/// <summary>
/// Checks that the tutorial's message and its hand don't cover important parts of the screen. Also checks that a message appears if the player taps
/// outside the highlighted area.
/// </summary>
public sealed class FreeSightTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    private static TutorialControllerBase? Lesson => MenuManager.Instance.ShowPanels.OfType<TutorialControllerBase>().LastOrDefault();

    [Fact]
    public void Messenger_and_hand_leave_the_host_and_his_offers_free()
    {
        var player = game.BeginAt(10);
        var looked = 0;
        player.Before = _ =>
        {
            if (MenuManager.Instance.getPageState(Const.Menu.PAGE_CITY_MANSION_ACTION) != MenuPanel.Status.SHOW || Lesson is not { QuadHint.Target: { } lit } lesson)
                return;
            PlayedGame.Keep($"visit-{++looked:00}");
            var name = PlayedGame.Find<CityMansionActionUI>(Const.Menu.PAGE_CITY_MANSION_ACTION).HeroName;
            Assert.False(lesson.DialogObject.Node.ActiveInTree && Place(lesson.DialogObject.Node.Get<Widget>()!).Overlaps(Place(name)));
            Assert.True(Place(lit).Contains(lesson.FingerObject.Position.AsVector2()));

            Rect Place(Widget widget) => Bounds.Of(widget, lesson.Node);
        };
        player.UntilDone(10);
        Assert.True(looked > 0);
    }

    /// <summary>
    /// The tutorial highlights a quest, but the player taps another one. The tutorial then points at the highlighted quest, and a message asks the
    /// player to follow the tutorial first. After that, the player can still tap the highlighted quest.
    /// </summary>
    [Fact]
    public void A_tap_on_another_quest_than_the_highlighted_one_points_at_the_highlighted_one()
    {
        var player = game.BeginAt(4);
        player.Until(static () => Lesson is { QuadHint.Target: not null } && MenuManager.Instance.getPageState(Const.Menu.PAGE_CITY_CITY_HALL_QUEST) == MenuPanel.Status.SHOW);
        var lit = Lesson!.QuadHint.Target!;
        var other = PlayedGame.Find<CityCityHallQuestUI>(Const.Menu.PAGE_CITY_CITY_HALL_QUEST).QuestCards.Last(static card => card.Node.ActiveInTree);
        PlayedGame.Tap(other.AcceptButton.Node);
        Assert.True(Lesson.Call.Node.Active);
        AssertAnswerLeavesLightFree("tap-beside");
        Assert.DoesNotContain(PlayerData.Instance.Quest, static quest => quest.IsInProgress);
        PlayedGame.Tap(lit.Node);
        game.Until(static () => PlayerData.Instance.Quest.Any(static quest => quest.IsInProgress));
    }

    [Fact]
    public void A_tap_on_another_hero_than_the_lit_one_is_answered()
    {
        game.BeginAt(10).Until(static () =>
            Lesson is { QuadHint.Target: not null } && MenuManager.Instance.getPageState(Const.Menu.PAGE_CITY_MANSION_HEROES) == MenuPanel.Status.SHOW);
        PlayedGame.Tap(PlayedGame.Find<CityMansionHeroesUI>(Const.Menu.PAGE_CITY_MANSION_HEROES).Heroes.First().Node);
        AssertAnswerLeavesLightFree("tap-other-hero");
    }

    private void AssertAnswerLeavesLightFree(string picture)
    {
        game.See(Scolding);
        PlayedGame.Keep(picture);
        PlayedGame.Step(15);
        var answer = PlayedGame.Find<ChatIndicatorPanel>(Const.Menu.PAGE_CHAT_INDICATOR).TooFastIndicator;
        var place = Bounds.Of(answer, Lesson!.Node);
        Assert.False(place.Overlaps(Bounds.Of(Lesson.QuadHint.Target!, Lesson.Node)));
        Assert.False(place.Overlaps(Bounds.Below(Lesson.Hand, Lesson.Node)));
    }

    /// <summary>
    /// The player taps the name of a city on the map instead of following the tutorial. The tutorial must show the same message as after a tap on a
    /// wrong button.
    /// </summary>
    [Fact]
    public void A_tap_on_a_city_instead_of_the_highlighted_button_shows_the_reminder_too()
    {
        const int Camp = 19;
        game.BeginAt(Camp).Until(static () => Lesson is { QuadHint.Target: not null });

        // The first tap closes the tutorial's message.
        PlayedGame.Step(24);
        PlayedGame.Tap(0, 0);
        var home = $"CityName{PlayerData.Instance.CurrentCityId}";
        var name = WorldNamePanel.Instance!.Node.AllBelow<WorldCityNamePanelName>().Find(city => city.Node.Name == home)!;
        var place = Camera.Main!.ToInterface(name.Node.Position);
        PlayedGame.Tap(place.X, place.Y);
        game.See(Scolding);
    }

    /// <summary>
    /// The page about the aims of the player's country is full of text. Neither the tutorial's message nor its hand may cover any of it.
    /// </summary>
    [Fact]
    public void The_tutorial_covers_no_text_on_the_page_about_the_country_s_aims()
    {
        const int Aims = 28;
        const string Page = Const.Menu.PAGE_WORLD_EVENTS;
        var player = game.BeginAt(Aims);
        var looked = 0;
        player.Before = _ =>
        {
            if (MenuManager.Instance.getPageState(Page) != MenuPanel.Status.SHOW || Lesson is not { } lesson)
                return;
            PlayedGame.Step(20);
            List<Rect> covers = [];
            if (lesson.FingerObject.ActiveInTree)
                covers.Add(Bounds.Below(lesson.Hand, lesson.Node));
            if (lesson.DialogObject is { Node.ActiveInTree: true } speech)
                covers.Add(Bounds.Of(speech.Frame, lesson.Node));
            if (covers.Count > 0)
                PlayedGame.Keep($"aims-{++looked:00}");
            var page = PlayedGame.Find<WorldObjectivesUI>(Page);
            Label[] words = [page.ObjectiveNameLabel, page.ObjectiveDescLabel, page.ObjectiveTargetLabel, page.ObjectiveHeroLabel];
            Assert.DoesNotContain(words, label => covers.Exists(cover => cover.Overlaps(Bounds.Of(label, lesson.Node))));
            Assert.All(covers, static cover => Assert.True(Math.Abs(cover.Center.X) + cover.Width / 2 <= Screen.Width / 2));
        };
        player.UntilDone(Aims);
        Assert.True(looked > 0);
    }

    /// <summary>
    /// The tutorial's hand must not cover bars that show an amount: the slider on the page for gifts, and the bar of merit above the button for a new
    /// rank.
    /// </summary>
    [Theory]
    [InlineData(10, Const.Menu.PAGE_CITY_MANSION_GIFT)]
    [InlineData(16, Const.Menu.PAGE_CITY_CITY_HALL_TITLE_RANK)]
    public void The_tutorial_s_hand_covers_no_progress_bar(int row, string name)
    {
        var player = game.BeginAt((uint)row);
        var looked = 0;
        player.Before = _ =>
        {
            if (MenuManager.Instance.getPageState(name) != MenuPanel.Status.SHOW || Lesson is not { FingerObject.ActiveInTree: true } lesson)
                return;
            PlayedGame.Step(20);
            PlayedGame.Keep($"hand-{row}-{++looked}");
            var hand = Bounds.Below(lesson.Hand, lesson.Node);
            var bars = PlayedGame.Find<MenuPanel>(name).Node.AllBelow<ProgressBar>();
            Assert.NotEmpty(bars);
            Assert.DoesNotContain(bars, bar => hand.Overlaps(Bounds.Of(bar.Foreground!, lesson.Node)));
        };
        player.UntilDone(row + 1);
        Assert.True(looked > 0);
    }

    /// <summary>
    /// If the player accepts a quest and restarts the game, the tutorial must continue with this quest until it is done. The tutorial must not start
    /// another quest.
    /// </summary>
    [Fact]
    public void After_a_restart_the_tutorial_goes_on_with_the_quest_that_the_player_has_accepted()
    {
        var player = game.BeginAt(7);
        player.Until(static () => Lesson is { QuadHint.Target: not null } && MenuManager.Instance.getPageState(Const.Menu.PAGE_CITY_CITY_HALL_QUEST) == MenuPanel.Status.SHOW);
        var hall = PlayedGame.Find<CityCityHallQuestUI>(Const.Menu.PAGE_CITY_CITY_HALL_QUEST);
        var hunt = hall.QuestCards.First(static card => PlayerData.Instance.GetQuestByUid(card.QuestUid)?.QuestType == NetMsg.QuestType.BattleCateran);
        var chosen = hunt.QuestUid;
        PlayedGame.Tap(hunt.AcceptButton.Node);
        player.UntilDone(7);
        game.Start(GuidedPlayer.Account);
        player.Until(static () => TutorialSystem.Instance.IsLeading);
        Assert.Equal(chosen, Assert.Single(PlayerData.Instance.Quest, static quest => quest.IsInProgress).UID);
        player.UntilDone(8);
        player.UntilDone(9);
        Assert.True(PlayerData.Instance.GetQuestByUid(chosen)!.IsDone);
        Assert.Single(PlayerData.Instance.Quest, static quest => quest.QuestType == NetMsg.QuestType.BattleCateran && !quest.IsDone);
    }

    /// <summary>Beginning of the message that the tutorial shows when the player taps a button that leads away from the tutorial.</summary>
    private static string Scolding => Util._T("LOC_GUIDE_FIRST_THIS").Split('{')[0];
}
