/*
 * Checks the main screen by tapping, hovering and sending events through MenuManager, letting
 * frames pass, and then reading widgets or PlayerData. The tests share one running game, because
 * the class fixture is created once for the class. A test that opens a page, folds the menu or
 * changes the place therefore has to undo this before it ends, or the next one starts from a
 * different screen. ShownButtons gives the snapshot of usable buttons by which several tests
 * notice what has opened or closed.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Pages.Main;
using Hufu.Pages.Quests;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Tests the main screen of an advanced player.</summary>
public sealed class MainScreenTests(PlayedRuler game) : IClassFixture<PlayedRuler>
{
    private const string Main = PAGE_MAIN;

    private static PlayerData Player => PlayerData.Instance;

    [Fact]
    public void The_main_screen_shows_the_player_s_name_level_portrait_and_teams()
    {
        PlayedGame.Step(30);
        PlayedGame.Keep("main");

        var plate = PlayedGame.Find<PlayerPlate>(Main);
        // The level is a literal and has to match the ruler that the fixture prepares, while the
        // name is read from the player's data.
        Assert.Equal((Player.PlayerName, "42"), (plate.PlayerName.Text, plate.PlayerLevel.Text));
        Assert.NotNull(plate.PlayerHead.Texture);
        Assert.All(PlayedGame.Find<TeamRows>(Main).Items, static team => Assert.NotEmpty(team.Status.Text));
    }

    [Fact]
    public void A_free_draw_has_a_red_point_before_its_page_was_ever_opened()
    {
        // Waits for the state of the feast to become known without opening its page, since a red
        // point that needs the page first would be no use to the player.
        game.Until(static () => UIUpdateTips.Instance.uiTipsFeast.IsKnown);
        game.Settle();
        Assert.True(PlayedGame.Find<MiniMapMenu>(PAGE_MINI_MAP)[TopButton.BUTTON_FEAST].Tip.Active);
    }

    [Fact]
    public void Chat_lines_and_new_goods_appear_on_the_main_screen_at_once()
    {
        // Sent first but checked last, so that the line has time to arrive while the loop below
        // waits for the iron.
        NetHelper.reqChat(ChatType.WorldChat, MsgType.Char, "The bridge is down!", 0);
        var iron = PlayedGame.Find<CurrencyUpdate>(PAGE_MINI_MAP).IronLabel!;
        var before = iron.Text;
        game.Until(() =>
        {
            // The mine's output grows every few seconds, so ask until there is some.
            NetHelper.send(MessageId.ReqGetCampOut, new ReqGetCampOut { Type = { CampType.IronCamp } });
            game.Settle();
            return iron.Text != before;
        });

        Assert.Contains("The bridge is down!", PlayedGame.Find<ChatPreview>(PAGE_CHAT_WORLD).Lines[^1].Text.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void The_button_for_wars_says_so_if_the_country_has_none()
    {
        game.Settle();
        game.Tap("WorldWarButton");
        game.Await(PAGE_MESSAGEBOX);
        game.See(Util._T("LOC_UI_WORLD_WAR_REPORT_NO_WAR"));
        game.CloseAll();
    }

    [Fact]
    public void Whatever_a_tap_opens_on_the_main_screen_the_back_key_closes()
    {
        game.Settle();
        // The base for all comparisons below. A shown button that is not in this array belongs to
        // something that a tap has opened.
        var resting = ShownButtons();
        var opened = 0;

        // Skip the buttons that lead to other places. Skip the quest panel too, because the back key doesn't close it.
        foreach (var button in resting.Where(static button => button.Node.GetInParents<PlaceButtons>() == null && button.Node.GetInParents<QuestShortcutUI>() == null))
        {
            PlayedGame.Tap(button.Node);
            game.Settle();
            if (!ShownButtons().Except(resting).Any())
            {
                // The tap has opened nothing. If buttons are missing now, the tap has hidden them. In that case, tap the same button again to bring
                // them back.
                if (resting.Except(ShownButtons()).Any())
                    PlayedGame.Tap(button.Node);
                continue;
            }

            opened++;
            // A tap may open several pages on top of each other, so the back key is pressed until
            // no new button is left. If the question whether to quit appears while some are left,
            // the back key has passed over an open page, and the message lists what stayed.
            game.Until(() =>
            {
                PlayedGame.Escape();
                game.Settle();
                Assert.False(MenuManager.Instance.IsTaken(PAGE_QUIT), $"Asks whether to leave in place of closing {string.Join(", ", ShownButtons().Except(resting).Select(static left => left.Node))}.");
                return !ShownButtons().Except(resting).Any();
            });
        }

        // Keeps the test from passing without checking anything: if taps opened nothing, each
        // round would end at the continue above.
        Assert.True(opened > 10);
    }

    [Fact]
    public void The_drawer_of_quests_leaves_the_back_key_to_the_question_whether_to_quit()
    {
        game.Settle();
        var drawer = PlayedGame.Find<QuestShortcutUI>(PAGE_QUEST_SHORTCUT);
        PlayedGame.Tap(drawer.ColliderObject.Node);
        PlayedGame.Escape();
        game.Await(PAGE_QUIT);
        PlayedGame.Escape();
        game.AwaitGone(PAGE_QUIT);
        // The first press brought up the question and the second closed only that. The drawer must
        // have stayed open through both.
        Assert.True(drawer.IsShortcutShow);
        PlayedGame.Tap(drawer.ColliderObject.Node);
        game.Until(() => !drawer.PanelObject.Active);

        // The menu comes back.
        PlayedGame.Step(90);
    }

    /// <summary>A button has a caption or shows its name when the mouse is over it.</summary>
    [Fact]
    public void Every_button_of_the_main_screen_has_a_caption_or_shows_its_name_under_the_mouse()
    {
        // A caption needs at least three letters to count as one. "42" has none and "OK" has two,
        // so buttons with only such texts must show a name under the mouse.
        const int LeastWord = 3;
        const float Inside = 12;
        game.Settle();
        var nameless = ShownButtons().Where(static button => !button.Node.AllBelow<Label>().Any(static label => label.Node.ActiveInTree && label.Text.Count(char.IsLetter) >= LeastWord)).ToList();
        Assert.NotEmpty(nameless);
        foreach (var button in nameless)
        {
            // Aims just inside the left edge of the button, not at its node, which need not lie in
            // the middle. If the edge is at -40 from the node, the mouse goes to -28.
            var left = Bounds.Of(button.Node.Get<Widget>()!, button.Node).X;
            InputQueue.Post(new HoverEvent(button.Node.Position.AsVector2() + new Vector2(left + Inside, 0)));
            PlayedGame.Step(30);
            var name = button.Node.AllBelow<HoverName>().FirstOrDefault(static name => name.Plate.Active);
            Assert.True(name != null, $"Nobody learns what {button.Node} is.");
            // The distance of the plate from the middle of the screen plus half its width may not
            // exceed half the screen, so the name is cut off on neither side. A plate at -500 that
            // is 200 wide reaches 600 and needs a screen at least 1200 wide.
            Assert.InRange(Math.Abs(name.Plate.Position.X) + name.Ground.Width / 2, 0, Screen.Width / 2);
        }

        // Moves the mouse off the last button. Its name must disappear, and no later test should
        // start with a name on display.
        InputQueue.Post(new HoverEvent(Vector2.Zero));
        PlayedGame.Step();
        Assert.DoesNotContain(nameless, static button => button.Node.AllBelow<HoverName>().Any(static name => name.Plate.Active));
    }

    /// <summary>
    /// The main screen must handle each event only once, even after a reconnection or after the screen was closed and opened again.
    /// </summary>
    [Fact]
    public void The_main_screen_handles_each_event_once_however_often_it_was_opened()
    {
        var heard = new List<string>();
        void Note(EventArgs args) => heard.Add("menu");
        var pages = MenuManager.Instance;
        var level = Player.PlayerLevel;
        // Writes into the same list as Note, so one list holds the calls to the platform and the
        // menu event in the order in which they came.
        using var platform = new HeardPlatform((name, _) => heard.Add(name));
        pages.registerEvent(Const.UIEvents.EVENT_MAIN_SHOW_MENU_BUTTONS, Note);

        // Taken before the page is restored or reopened, as the measure for the second call.
        var first = Hear();
        var page = pages.ShowPanels.Single(static panel => panel.PageName == Main);
        // Restoring twice and then hiding and showing the page runs through both ways of setting
        // it up again. If one of them added handlers without removing the old ones, the second
        // list would be longer than the first.
        page.restore(static _ => { });
        page.restore(static _ => { });
        pages.hidePage(Main);
        // The page must have finished closing before it is shown again, and must be fully shown
        // before Hear listens a second time.
        game.Until(() => page.PageStatus == MenuPanel.Status.READY);
        pages.showPage(Main);
        game.Until(() => page.PageStatus == MenuPanel.Status.SHOW);
        Assert.Equal(first, Hear());
        // Without this, two empty lists would also be equal. It proves that the event reaches the
        // menu, and does so exactly once.
        Assert.Single(first, "menu");

        // MenuManager outlives this test, so the handler would otherwise go on writing into the
        // list during the following ones.
        pages.unregisteEvent(Const.UIEvents.EVENT_MAIN_SHOW_MENU_BUTTONS, Note);

        string[] Hear()
        {
            heard.Clear();
            // Raises the level and sets it back, which gives two changes and leaves the shared
            // player as before.
            Player.PlayerLevel = level + 1;
            Player.PlayerLevel = level;
            pages.sendEvent(Const.UIEvents.EVENT_LOAD_WORLD_UI);
            return [.. heard];
        }
    }

    [Fact]
    public void The_lower_menu_shows_only_buttons_that_lead_to_a_page_leaves_no_gaps_and_folds_away()
    {
        var menu = PlayedGame.Find<MainMenu>(Main);
        var entries = menu.Features.BottomButtons;
        Assert.All(entries, static entry => Assert.Equal(Door.Exists(entry.Node.Get<Door>()!.Page), entry.Node.ActiveInTree));
        // Seven buttons stand 142 apart, so the last is at 6 × -142 = -852. Without entries 1 and
        // 3 the other five move up and end at 4 × -142 = -568.
        AssertPlaces(0, -142, -284, -426, -568, -710, -852);
        entries[1].Node.Active = entries[3].Node.Active = false;
        PlayedGame.Step();
        AssertPlaces(0, -142, -284, -426, -568);
        entries[1].Node.Active = entries[3].Node.Active = true;
        PlayedGame.Step();

        // Folding may switch off a node further up, so the checks ask for ActiveInTree, which
        // takes the parents into account.
        var heroes = entries[6].Node.Parent!;
        PlayedGame.Tap(menu.MenuButton.Node);
        PlayedGame.Step(30);
        Assert.False(heroes.ActiveInTree);
        PlayedGame.Tap(menu.MenuButton.Node);
        PlayedGame.Step(30);
        Assert.True(heroes.ActiveInTree);

        PlayedGame.Tap(menu.MenuButton.Node);
        // The event must unfold a menu that the player has folded by hand, and the fading must
        // have ended at full opacity.
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_SHOW_MENU_BUTTONS);
        PlayedGame.Step(30);
        Assert.True(heroes.ActiveInTree);
        Assert.Equal(1, entries[6].Node.Get<Widget>()!.Alpha);

        void AssertPlaces(params float[] places) =>
            Assert.Equal(places, entries.Where(static entry => entry.Node.Active).Select(static entry => MathF.Round(entry.Node.LocalPosition.X)));
    }

    /// <summary>
    /// The menu must hide while the quest panel or a city's page is open, because they need its place. The menu must come back when they close.
    /// </summary>
    [Fact]
    public void The_menu_comes_back_when_its_room_is_free_again_unless_the_player_has_folded_it()
    {
        var menu = PlayedGame.Find<MainMenu>(Main);
        var handle = PlayedGame.Find<QuestShortcutUI>(PAGE_QUEST_SHORTCUT).ColliderObject.Node;
        // The second round finds faults that only show up once the menu has already been hidden
        // and brought back.
        for (var time = 0; time < 2; time++)
        {
            PlayedGame.Tap(handle);
            AssertMenu(isOut: false);
            PlayedGame.Tap(handle);
            AssertMenu(isOut: true);

            WorldManager.Instance!.OnClickCity((int)Player.CampCityId);
            game.Until(static () => MenuManager.Instance.isPageShowed(PAGE_CITY_OPERATION));
            AssertMenu(isOut: false);
            MenuManager.Instance.hidePage(PAGE_CITY_OPERATION);
            AssertMenu(isOut: true);
        }

        // Here the player has folded the menu, so closing the quest panel must not bring it back.
        // Only another tap on the menu button does.
        PlayedGame.Tap(menu.MenuButton.Node);
        PlayedGame.Step(30);
        PlayedGame.Tap(handle);
        AssertMenu(isOut: false);
        PlayedGame.Tap(handle);
        AssertMenu(isOut: false);
        PlayedGame.Tap(menu.MenuButton.Node);
        AssertMenu(isOut: true);

        // Lets the movement of the menu end before looking, as its node can still be active while
        // it folds away.
        void AssertMenu(bool isOut)
        {
            game.Settle();
            PlayedGame.Step(90);
            Assert.Equal(isOut, menu.Features.Node.ActiveInTree);
        }
    }

    [Fact]
    public void A_troop_s_row_leads_to_the_troop_and_its_leader_to_the_line_up()
    {
        var row = PlayedGame.Find<TeamRows>(Main).Items[0];
        // The leader's icon has its own target apart from the rest of the row. Each page is closed
        // again, so that the next tap meets the main screen.
        foreach (var (place, page) in ((Node, string)[])[(row.Node, PAGE_TEAM_OPERATION), (row.LeaderIcon.Node, PAGE_TROOP_SETTING_UI)])
        {
            PlayedGame.Tap(place);
            game.Await(page);
            PlayedGame.Escape();
            game.AwaitGone(page);
        }
    }

    [Fact]
    public void The_main_screen_shows_a_tip_for_a_while_after_a_quiet_minute()
    {
        var label = PlayedGame.Find<TopTicker>(Main).TopTipLabel;
        // The label has to show a translated text from the table of tips. Any other text doesn't
        // count.
        game.Until(() => label.Node.ActiveInTree && TipsTopTable.Instance.some(row => Util._T(row.Tip) == label.Text));
        PlayedGame.Step(150);
        PlayedGame.Keep("main-talk");
        game.Until(() => !label.Node.ActiveInTree);
    }

    [Fact]
    public void The_button_of_the_place_where_the_player_is_can_t_be_pressed()
    {
        var places = PlayedGame.Find<PlaceButtons>(Main);
        Assert.Equal((false, true), (places.NewCampBtn.Disabled, places.NewWorldBtn.Disabled));
        // Reports the camp as the current place without travelling there, so only the buttons
        // change. The last line of the test reports the world again for the tests that follow.
        MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_SITE, new MenuHelper.CampStateUpdate(MainUICityType.CITY_CAMP, true));
        Assert.Equal((true, false), (places.NewCampBtn.Disabled, places.NewWorldBtn.Disabled));
        MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_SITE, new MenuHelper.CampStateUpdate(MainUICityType.CITY_WORLD, false));
    }

    /// <summary>
    /// Updating and drawing a frame may not allocate memory. The only exception is work that is done once a second: the main screen updates the texts
    /// of the troops, and the local servers advance the world.
    /// </summary>
    [Fact]
    public void A_quiet_frame_allocates_nothing()
    {
        game.Settle();
        // Gives work that is still going on, and things that are created at first use, time to
        // finish before the measurement.
        PlayedGame.Step(120);
        using var screen = new Offscreen(320, 180);
        // Created before the measurement, so that storing the results allocates nothing.
        var frames = new long[60];

        // Measure up to five times, because a late reply from the server can allocate memory during a measurement. One good result is enough.
        for (var run = 0; run < 5; run++)
        {
            PlayedGame.Step(30);
            for (var i = 0; i < frames.Length; i++)
            {
                // Has to come before the first reading of the counter, which covers only the
                // current thread.
                Lockstep.AwaitRest();
                var before = GC.GetAllocatedBytesForCurrentThread();
                Frame.Step(1 / 30.0);
                frames[i] = GC.GetAllocatedBytesForCurrentThread() - before;
            }

            // 60 frames of a thirtieth of a second last two seconds. Up to 8 of them may allocate,
            // which leaves room for the work done once a second, while code that allocates in each
            // frame would give 60.
            if (frames.Count(static bytes => bytes != 0) <= 8)
                return;
        }

        Assert.Fail(string.Join(' ', frames));
    }

    /// <summary>
    /// Returns a new array at each call, so an earlier result stays unchanged when buttons appear
    /// or vanish.
    /// </summary>
    private static Button[] ShownButtons() =>
        [.. MenuManager.Instance.ShowPanels.SelectMany(static page => page.Node.AllBelow<Button>()).Where(static button => button.Node.ActiveInTree && button.Enabled)];
}
