/*
 * Drives the tutorial through events and checks which row is current and which page is open. Enter
 * loads the rows and sets the player's progress, the event for entering the world opens the
 * current row's page, and the done event moves on to the next row. Most state sits in static
 * objects that outlive a test, so tests that change the variant, the switch or a table put them
 * back themselves.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Tutorial.Tests;

public class EngineTests : TutorialTest
{
    private const string Gift = "on_gift";

    /// <summary>
    /// The cells are ID, NextID, Type, TutorialPage, UnlockCondition and Events. Row 0 is the entry
    /// and leads to 1, and -1 ends a chain. Row 9 is a side row that waits for the gift event. The
    /// last row uses ID 1 again, but for type 2. Spaces separate cells, so a condition must not
    /// contain one.
    /// </summary>
    private static readonly string[] steps =
    [
        "0 1 1 _ false _",
        "1 2 1 First x:Always() _",
        "2 3 1 Second x:IsDone(1) _",
        "3 -1 1 Third x:IsDone(9) _",
        "9 -1 1 Gift x:IsDone(1) " + Gift,
        "1 -1 2 Other x:Always() _",
    ];

    public EngineTests()
    {
        foreach (var name in (ReadOnlySpan<string>)["First", "Second", "Gift"])
            Make<MenuPanel>(name, "");
    }

    [Fact]
    public void Rows_follow_each_other_from_the_entry_into_the_world()
    {
        // Progress 0 makes row 1 current through the NextID of row 0, but its page waits until the
        // player enters the world.
        Enter(progress: 0, type: 1, steps);
        Assert.Equal(1, Tutorial.CurrentId);
        Assert.False(Pages.isPageShowed("First"));

        Tutorial.SendEvent(TutorialSystem.EnterWorldEventName);
        Assert.True(Pages.isPageShowed("First"));
        // Row 9 needs IsDone(1), and row 1 is still running, so the gift changes nothing yet.
        Tutorial.SendEvent(Gift);
        Assert.Equal(1, Tutorial.CurrentId);

        // A done event sent with the main page as its type does not finish the row.
        Tutorial.SendEvent(PAGE_MAIN, TutorialSystem.TutorialDoneEventName, null);
        Assert.Equal(1, Tutorial.CurrentId);
        Tutorial.SendEvent(TutorialSystem.TutorialDoneEventName);
        Assert.Equal((1, 2), (Tutorial.LastId, Tutorial.CurrentId));
        Assert.True(Pages.isPageShowed("Second"));

        // Row 1 is done now, so this gift brings up row 9, which starts once row 2 has ended.
        Tutorial.SendEvent(Gift);
        Tutorial.SendEvent(TutorialSystem.TutorialDoneEventName);
        Assert.Equal(9, Tutorial.CurrentId);
        // Skipping row 9 leaves LastId at 2. Row 3 requires IsDone(9) and does not start, so no
        // row is current.
        Tutorial.SendEvent(TutorialSystem.MainTutorialSkipEventName);
        Tutorial.SendEvent(TutorialSystem.EnterWorldEventName);
        Assert.Equal((2, -1), (Tutorial.LastId, Tutorial.CurrentId));
    }

    [Fact]
    public void A_row_waits_for_the_end_of_a_celebration_however_slow_the_machine_is()
    {
        Make<MenuPanel>(PAGE_LEVEL_UP, "");
        Enter(progress: 0, type: 1, steps);
        Pages.showPage(PAGE_LEVEL_UP);
        Tutorial.SendEvent(TutorialSystem.EnterWorldEventName);
        SlowFrames();
        Assert.False(Pages.isPageShowed("First"));
        Pages.hidePage(PAGE_LEVEL_UP);
        SlowFrames();
        Assert.True(Pages.isPageShowed("First"));

        static void SlowFrames()
        {
            // Three seconds pass in only six frames, and the row must still wait until the
            // celebration page is hidden.
            for (var frame = 0; frame < 6; frame++)
                Frame.Step(0.5);
        }
    }

    /// <summary>
    /// Progress 2 leads to row 3, whose condition IsDone(9) does not hold, so the result is -1.
    /// Progress 7 has no row, and type 2 has no row 0 to start from.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true, 1)]
    [InlineData(1, 1, true, 2)]
    [InlineData(2, 1, true, -1)]
    [InlineData(7, 1, true, -1)]
    [InlineData(0, 2, true, -1)]
    [InlineData(0, 1, false, -1)]
    public void The_progress_kept_by_the_server_decides_where_it_goes_on(int progress, int type, bool isEnabled, int expected)
    {
        TutorialSystem.Enabled = isEnabled;
        Enter(progress, type, steps);
        // The switch is static. It is set back before the event, so the result shows what Enter
        // decided while it was off.
        TutorialSystem.Enabled = true;
        Tutorial.SendEvent(TutorialSystem.EnterWorldEventName);
        Assert.Equal(expected, Tutorial.CurrentId);
    }

    [Fact]
    public void A_side_row_that_an_event_has_brought_up_runs_however_far_the_player_is()
    {
        // No row has the ID 10, so only the side row can run here.
        Enter(progress: 10, type: 1, steps);
        Tutorial.SendEvent(Gift);
        Tutorial.SendEvent(TutorialSystem.EnterWorldEventName);
        Assert.Equal((9, true), (Tutorial.CurrentId, Pages.isPageShowed("Gift")));
        Tutorial.SendEvent(TutorialSystem.TutorialDoneEventName);
        // LastId stays at 10: finishing side row 9 does not set the player's progress back.
        Assert.Equal((10, -1), (Tutorial.LastId, Tutorial.CurrentId));
    }

    [Fact]
    public void A_page_that_does_not_open_leaves_the_game_playable()
    {
        // No page named Nowhere is ever built. The mask must not stay open over the game, and the
        // row remains current because it was not completed.
        Enter(progress: 0, type: 1, "0 1 1 _ false _", "1 -1 1 Nowhere x:Always() _");
        Tutorial.SendEvent(TutorialSystem.EnterWorldEventName);
        Run();
        Assert.Equal(MenuPanel.Status.READY, Pages.getPageState("TutorialMask"));
        Assert.Equal(1, Tutorial.CurrentId);
    }

    [Theory]
    [InlineData("season_1", "TutorialCreatePlayer2")]
    [InlineData("season_2", "TutorialStartAnimation")]
    public void The_Korean_edition_begins_its_own_way(string variant, string page)
    {
        // Replaces the normal edition that the base constructor has set up. Row 1 names the page
        // First, so the page expected here comes from the edition and the variant.
        PlatformSDK.Initialize(new Edition("IsKorea"));
        ConfigDataUtil.CurrentVariant = variant;
        Make<MenuPanel>(page, "");
        Enter(progress: 0, type: 1, steps);
        Tutorial.SendEvent(TutorialSystem.EnterWorldEventName);
        ConfigDataUtil.CurrentVariant = ConfigDataUtil.DEFAULT_VARIANT;
        Assert.True(Pages.isPageShowed(page));
    }

    /// <summary>
    /// Only the entry row is loaded, so the end of a track does not come from the rows. It depends
    /// on variant and type: type 4 ends at 41 in season_1 but at 25 in season_3.
    /// </summary>
    [Theory]
    [InlineData("season_1", 1, 24, 25)]
    [InlineData("season_1", 2, 39, 40)]
    [InlineData("season_1", 3, 1, 2)]
    [InlineData("season_1", 4, 40, 41)]
    [InlineData("season_3", 4, 24, 25)]
    public void Each_track_of_the_tutorial_is_complete_after_its_last_row(string variant, int type, int before, int end)
    {
        ConfigDataUtil.CurrentVariant = variant;
        Enter(before, type, steps[0]);
        Assert.False(Tutorial.IsCompleteNewGuide());
        Enter(end, type, steps[0]);
        Assert.True(Tutorial.IsCompleteNewGuide());
        ConfigDataUtil.CurrentVariant = ConfigDataUtil.DEFAULT_VARIANT;
    }

    [Fact]
    public void Lessons_find_the_widgets_and_data_that_pages_have_registered_by_name()
    {
        Enter(progress: 0, type: 1, steps[0]);
        var heard = new List<string>();
        Tutorial.OnEvent += (type, name, args) => heard.Add($"{type}|{name}|{args == EventArgs.Empty}");
        Tutorial.SendEvent(null, null, null);
        // The null type and name print as nothing, and null arguments arrive as EventArgs.Empty.
        Assert.Equal(["||True"], heard);

        var old = new Node("old");
        var other = new Node("other");
        Node? before = null;
        foreach (var (page, key) in (ReadOnlySpan<(string, string)>)[("P", "a"), ("Q", "b"), ("P", "c"), ("Q", "d")])
            Tutorial.SetData(page, key, old);
        Tutorial.OnDataEvent += (_, _, _, previous) => before = previous;
        Tutorial.SetData("Q", "b", other);
        Assert.Equal((old, other, 1), (before, Tutorial.GetData("Q", "b"), Tutorial.FindData("Q", "b")));
        Tutorial.RemoveAllDataByType("P");
        // The entries were P/a, Q/b, P/c, Q/d. Removing those of P leaves d at 0 and b at 1, as
        // when the last entry fills each gap. An index from FindData is therefore not valid after
        // a removal.
        Assert.Equal((0, 1, -1), (Tutorial.FindData("Q", "d"), Tutorial.FindData("Q", "b"), Tutorial.FindData("P", "a")));
        // A destroyed node is no longer handed out, although its entry was not removed.
        other.DestroyNow();
        Assert.Null(Tutorial.GetData("Q", "b"));

        var args = new EventArgs();
        Tutorial.SetArgs("way", args);
        // The first arguments under a name are kept and later ones ignored. An unknown name gives
        // EventArgs.Empty.
        Tutorial.SetArgs("way", new EventArgs());
        Assert.Equal((args, EventArgs.Empty), (Tutorial.GetArgs("way"), Tutorial.GetArgs("none")));
    }

    [Fact]
    public void A_new_player_visits_a_hero_of_his_own_city()
    {
        Assert.Equal(0, Util.GetTutorialVisitHero());
        var hero = HeroHeroTable.Instance.row(0);
        // The table is shared, so the added row is dropped by Reload below. The result is the
        // hero's Class, not the ID.
        RecruitRecruitTable.Instance.add(new RecruitRecruitData { City = PlayerData.Instance.CampCityId, CityOnly = true, Hero = hero.ID });
        Assert.Equal(hero.Class, Util.GetTutorialVisitHero());
        RecruitRecruitTable.Reload();

        Enter(progress: 25, type: 1, steps);
        Assert.True(Util.GetNewGuideIsComplete());
        Enter(progress: 0, type: 1, steps);
        Assert.False(Util.GetNewGuideIsComplete());
    }
}
