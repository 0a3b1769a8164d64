/*
 * Uses the developers' harnesses through their own buttons, fields and sliders, and through posted
 * keys and touches. Each test calls Open, which starts the game and the named harness, and then
 * alternates input with steps of the game, because input takes effect only while the game runs.
 * Log lines are collected for the whole life of a test, so that a test can check what a harness
 * has reported. Settings, the log and the microphone are static and outlive a test, so what is
 * changed there is put back.
 */
using System.Numerics;
using Hufu.BattleView;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.Voices;
using Hufu.LocalServer;
using Hufu.Pages.Debug;
using Hufu.Play.Tests.Voice;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Debug;

/// <summary>Tests the harnesses by using them as a developer would. A harness is a tool for trying out one part of the game.</summary>
public sealed class HarnessUseTests : IDisposable
{
    private readonly PlayedGame game = new();
    /// <summary>
    /// Filled by Note from the first log line after construction. The test of the stories counts
    /// its entries.
    /// </summary>
    private readonly List<string> logged = [];

    /// <summary>
    /// Subscribes before the game starts, so that lines written during the start are noted too.
    /// </summary>
    public HarnessUseTests() => Log.Written += Note;

    public void Dispose()
    {
        // The log is static. Without this, it would keep the finished test alive and go on calling
        // it.
        Log.Written -= Note;
        // Takes away the humming that the test of the voices sets, so that later tests find no
        // microphone.
        Microphone.Source = static () => null;
        game.Dispose();
    }

    /// <summary>
    /// Presses every button of a harness (a window in which developers try out one part of the game) and checks that nothing fails.
    /// </summary>
    [Theory]
    [InlineData("animations")]
    [InlineData("hero-pages")]
    [InlineData("list")]
    [InlineData("memory")]
    [InlineData("meshes")]
    [InlineData("notice")]
    [InlineData("pages")]
    [InlineData("quality")]
    public void Every_button_of_a_harness_can_be_pressed_without_an_error(string name)
    {
        Open(name);
        foreach (var button in Tools.Buttons())
        {
            // Skip the button if it has disappeared because an earlier button was pressed.
            if (!Tools.Buttons().Contains(button))
                continue;
            Tools.Press(button);
            PlayedGame.Step(20);
            // A slash in the caption would be read as a folder in the name of the picture, so it
            // becomes a space.
            PlayedGame.Keep($"harness-{name}-{button.Replace('/', ' ')}");
            // The buttons of these harnesses open pages or notices over the harness. Escape closes
            // them, so that the next button can be reached.
            if (name is "hero-pages" or "pages" or "notice")
            {
                PlayedGame.Escape();
                PlayedGame.Step(20);
            }
        }

        PlayedGame.Step(30);
    }

    [Fact]
    public void The_harness_for_panels_shows_and_hides_its_three_pages()
    {
        Open("panels");
        var panels = Scenes.FindComponent<PanelDebug>()!;
        // Goes through the show buttons first and the hide buttons second, because hiding proves
        // something only after the pages were up.
        foreach (var (buttons, isShown) in ((Button[], bool)[])[(panels.ButtonShow, true), (panels.ButtonHide, false)])
        {
            foreach (var button in buttons)
            {
                PlayedGame.Tap(button.Node);
                PlayedGame.Step(20);
            }

            PlayedGame.Keep($"harness-panels-{isShown}");
            Assert.All((string[])["Main", "Main2", "Main3"], page => Assert.Equal(isShown, MenuManager.Instance.isPageShowed(page)));
        }
    }

    [Fact]
    public void Banned_words_are_masked()
    {
        Open("words");
        BadWordFilter.Instance.addBadWord("rascal");
        Tools.Write("", "You rascal");
        Tools.Press("filter");
        // The mask keeps the length of the word: the six letters of rascal become six asterisks,
        // and the rest of the line stays.
        Assert.True(Tools.Say("Ignore: False\nFilter: 6\nYou ******"));
    }

    [Fact]
    public void The_load_test_counts_the_robots_that_have_registered_and_entered()
    {
        Open("load");
        Tools.Write("0", "3");
        Tools.Write("", "r");
        Tools.Press("Test Register Phase");
        Tools.Press("Test Enter World Phase");
        // Both phases run on after the presses. The test waits until none of the three robots is
        // running and the three results are free of errors.
        game.Until(static () => Tools.Say("running: 0, done: 3\nResult: NoError: 3, \nReq: ReqTest: 3, "));
        Tools.Press("Stop");
        PlayedGame.Keep("harness-load-used");
    }

    [Fact]
    public void The_harness_for_marches_launches_the_number_of_teams_that_was_typed()
    {
        Open("marches");
        Tools.Write("0", "10");
        Assert.True(Tools.Say("10 teams were launched"));
        PlayedGame.Step(60);
        PlayedGame.Keep("harness-marches-used");
    }

    [Fact]
    public void A_figure_runs_and_strikes()
    {
        Open("figure");
        var figure = Scenes.FindComponent<LegacyAnimation>()!;
        InputQueue.Post(new KeyEvent("W", IsDown: true));
        PlayedGame.Step(10);
        Assert.Equal("run1", figure.AnimName);
        // W is still held here, so the strike has to take over from the run.
        InputQueue.Post(new KeyEvent("Q", IsDown: true));
        PlayedGame.Step(5);
        Assert.Equal("attack1", figure.AnimName);
        PlayedGame.Keep("harness-figure-used");
        InputQueue.Post(new KeyEvent("W", IsDown: false));
        // Releasing W is enough for the figure to come to rest. The end of the strike isn't timed,
        // so the test waits for the idle animation.
        game.Until(() => figure.AnimName == "idle1");
    }

    [Fact]
    public void Soldiers_ranges_are_drawn_by_hand_and_skills_show_theirs()
    {
        // The distances are static and shared with the battles of other tests, so they are
        // remembered here and restored below.
        float[] usual = [BattleSettings.SoldierNoUpdateDistance, BattleSettings.SoldierOneThirdUpdateDistance, BattleSettings.SoldierHalfUpdateDistance];
        Open("quality");
        Tools.Slide("SoldierNoUpdateDistance", 0.5f);
        Assert.Equal(400, BattleSettings.SoldierNoUpdateDistance, 5f);
        Tools.Slide("SoldierOneThirdUpdateDistance", 0.5f);
        Assert.Equal(200, BattleSettings.SoldierOneThirdUpdateDistance, 5f);
        Tools.Slide("SoldierHalfUpdateDistance", 0.25f);
        Assert.Equal(50, BattleSettings.SoldierHalfUpdateDistance, 5f);
        Tools.Slide("SoldierNoUpdateDistance", 0.125f);
        // No slider of its own was moved for this distance. It stood at 200 and falls to 100,
        // because lowering the distance without updates pulls it down too.
        Assert.Equal(100, BattleSettings.SoldierOneThirdUpdateDistance, 5f);
        BattleSettings.SoldierNoUpdateDistance = usual[0];
        BattleSettings.SoldierOneThirdUpdateDistance = usual[1];
        BattleSettings.SoldierHalfUpdateDistance = usual[2];

        game.Until(static () => Marker() != null);
        // Keeps this one marker. Searching again later could find a newer one and hide that this
        // one is gone.
        var marker = Marker()!;
        PlayedGame.Step(10);
        PlayedGame.Keep("harness-quality-ranges");
        PlayedGame.Step(70);
        Assert.NotNull(marker.Alive());
        PlayedGame.Step(15);
        // The marker is still there after 10 + 70 = 80 steps and gone after 95, so its life ends
        // between the two.
        Assert.Null(marker.Alive());

        static FilterRangeDebugIndicator? Marker() => Scenes.FindComponent<FilterRangeDebugIndicator>();
    }

    [Fact]
    public void The_log_opens_over_any_scene()
    {
        Open("log");
        PlayedGame.Tap(-900, 520);
        // The window must be open before the line is written, so that the test shows a line
        // arriving in an open window.
        game.Until(static () => Scenes.Find("DebugWindowUI") != null);
        Log.Info("Something happens.");
        PlayedGame.Step(5);
        PlayedGame.Keep("harness-log-used");
        Assert.Contains(Scenes.Find("DebugWindowUI")!.Roots.SelectMany(static root => root.AllBelow<Label>()), static line => line.Text == "Something happens.");
    }

    /// <summary>
    /// Tests the freely movable camera, a tool for developers. Two fingers move the camera forward, three fingers move it back, and dragging turns
    /// it.
    /// </summary>
    [Fact]
    public void A_camera_goes_where_fingers_want_and_stays_there()
    {
        Open("camera");
        var stage = BattleStage.Instance!;
        var camera = stage.Director.MainCamera.Node;
        // Shaking moves the camera too and would falsify the distances measured below.
        game.Until(() => !stage.Shaker.IsShaking);
        Assert.True(Way(fingers: 3) < 0);
        Assert.True(Way(fingers: 2) > 0);
        // Moves the camera away from where it started, so that the later check is about a place
        // that the fingers chose.
        Way(fingers: 2);
        var turn = camera.Rotation;
        PlayedGame.Drag(new Vector2(0, 0), new Vector2(20, 0));
        Assert.NotEqual(turn, camera.Rotation);

        game.Until(() => !stage.Shaker.IsShaking);
        var place = camera.Position;
        game.Until(() => stage.Shaker.IsShaking);
        game.Until(() => !stage.Shaker.IsShaking);
        // The place was noted while the camera was still, and a whole shake has passed since. The
        // camera must be back there, within 0.01.
        Assert.Equal(0, Vector3.Distance(place, camera.Position), 0.01f);
        PlayedGame.Keep("harness-camera-used");

        // Touches with so many fingers and returns how far the camera went along its line of
        // sight. The direction is taken before the touch. Five units ahead give 5, five units back
        // give -5, and a move to the side gives 0.
        float Way(int fingers)
        {
            var start = camera.Parent!.Position;
            var ahead = Vector3.Transform(Vector3.UnitZ, camera.Rotation);
            foreach (var phase in (ReadOnlySpan<TouchPhase>)[TouchPhase.Began, TouchPhase.Ended])
            {
                // The fingers land in the same step and are lifted together two steps later, so
                // that they count as one gesture.
                for (var finger = 0; finger < fingers; finger++)
                    InputQueue.Post(new TouchEvent(finger, phase, new Vector2(100 * finger, 0)));
                PlayedGame.Step(2);
            }

            return Vector3.Dot(camera.Parent.Position - start, ahead);
        }
    }

    [Fact]
    public void A_story_is_played_without_fighting()
    {
        Open("stories");
        Tools.Press("play sound");
        Tools.Press("stop sound");
        Tools.Press("play music");
        Tools.Press("stop music");
        // Each of the four presses must have logged one line that ends in this way.
        Assert.Equal(4, logged.Count(static line => line.EndsWith(": done")));
        Tools.Press(Tools.Buttons().First(static button => button.StartsWith("Hero")));
        // The condition also plays: on each check it taps a dialog onwards or escapes from a
        // question, until the page for the completed story is shown.
        game.Until(() =>
        {
            if (MenuManager.Instance.isPageShowed(PAGE_DIALOG))
                PlayedGame.Tap(0, -400);
            else if (MenuManager.Instance.isPageShowed(PAGE_MESSAGEBOX_CONFIRM))
                PlayedGame.Escape();
            return MenuManager.Instance.isPageShowed(PAGE_BIO_HERO_INFO_COMPLETE);
        });
        PlayedGame.Step(60);
        PlayedGame.Keep("harness-stories-done");
        game.AwaitGone(PAGE_BIO_HERO_INFO_COMPLETE);
    }

    [Fact]
    public void The_harness_for_voices_records_sends_and_plays_a_message()
    {
        // Set before the harness opens, so that recording has a source on a machine without a
        // microphone.
        Microphone.Source = static () => new Humming();
        Open("voices");
        PlayedGame.GoOnInRealTime();
        var room = RoomVoiceManager.Instance;
        Tools.Press("join to speak");
        game.Until(() => room.RoomName == "test");
        // Being in the room isn't enough. The key for messages arrives separately, and recording
        // waits for it.
        game.Until(() => room.HasApplyMessageKey);
        Tools.Press("record");
        PlayedGame.Step(40);
        Tools.Press("stop and send");
        // The message can be played once it has been sent and has received its id.
        game.Until(() => room.FileId.Length > 0);
        Tools.Press("play");
        // Waits for the start first. Directly after the press the flag may still be false, and
        // waiting for the end alone would succeed at once.
        game.Until(() => room.bIsPlayingVoice);
        game.Until(() => !room.bIsPlayingVoice);
        PlayedGame.Keep("harness-voices-used");
        Tools.Press("quit");
        game.Until(() => room.RoomName == "");
    }

    private void Note(LogLine line) => logged.Add(line.Text);

    /// <summary>
    /// Starts the game and runs the harness's coroutine to its end. The 30 further steps let the
    /// new scene build itself before a test looks for its parts.
    /// </summary>
    private void Open(string name)
    {
        game.Start(SampleNames.Ruler);
        var opening = GameApp.StartCoroutine(Harnesses.Open(name));
        game.Until(() => opening.IsDone);
        PlayedGame.Step(30);
    }
}
