/*
 * Plays the prologue from its first text to its last and checks its timing, its taps and the way
 * to skip it. Count listens to the tutorial system for as long as a test lives and counts the
 * events that report the end. The tests compare this count at several points, because the end must
 * be reported once and not before the page closes. AwaitText keeps a test in step with the text
 * being written.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Pages.Stories;

namespace Hufu.Play.Tests.Storytelling;

/// <summary>Tests the prologue that new players see.</summary>
public sealed class PrologueTests : IDisposable
{
    private const string Page = Const.Menu.PAGE_TUTORIAL_STORY;

    private readonly PlayedRuler game = new();
    private int ends;

    /// <summary>
    /// The tutorial system is shared and outlives the test, so Dispose takes the handler off again.
    /// The test framework creates a new object for each test, so the count starts at 0.
    /// </summary>
    public PrologueTests() => TutorialSystem.Instance.OnEvent += Count;

    public void Dispose()
    {
        TutorialSystem.Instance.OnEvent -= Count;
        game.Dispose();
    }

    [Fact]
    public void The_prologue_can_be_tapped_through_to_its_end_and_then_closes()
    {
        MenuManager.Instance.showPage(Page);
        game.Until(static () => StoryUI.Instance != null && MenuManager.Instance.isPageShowed(Page));
        var story = StoryUI.Instance!;
        // The pictures must be as wide as their textures, so that they aren't stretched or
        // squeezed sideways.
        Assert.All(story.SpriteArea.Cast<Image>(), static land => Assert.Equal(land.Width, land.Texture!.Width));
        AwaitText(story.LabelIntro.Node, 1);
        Assert.False(story.NextGroupArrow.Active);
        PlayedGame.Keep("prologue-1");

        // The first text is complete now. It stays for one second. Then the screen fades to black for three seconds. So the next scene must begin
        // after four seconds.
        var isRead = Time.RealNow;
        game.Until(() => story.LabelContent.Node.ActiveInTree);
        Assert.Equal(4, Time.RealNow - isRead, 0.2);
        AwaitText(story.LabelContent.Node, 2);
        PlayedGame.Step(20);
        PlayedGame.Keep("prologue-2");

        // A tap while the text is being written only completes it. The next tap continues.
        AwaitText(story.StoryContent.Node, 3, isWhole: false);
        PlayedGame.Tap(story.ColliderNext);
        AwaitText(story.StoryContent.Node, 3);
        // Text 3 is awaited again here and is already complete. Its 60 * 30 = 1800 frames make a
        // minute at 30 frames a second, while the other texts stay for 20 frames.
        foreach (var text in (int[])[3, 4, 5, 6, 7, 8, 9, 10])
        {
            AwaitText(story.StoryContent.Node, text);
            game.Until(() => story.NextGroupArrow.Active);

            // The text stays until the player taps. To check this, text 3 is left open for a minute.
            PlayedGame.Step(text == 3 ? 60 * 30 : 20);
            Assert.True(story.NextGroupArrow.Active);
            PlayedGame.Keep($"prologue-{text}");
            // The end must not be reported while there is still text to read.
            Assert.Equal(0, ends);
            PlayedGame.Tap(story.ColliderNext);
        }

        AwaitText(story.LabelIntro.Node, 11);
        PlayedGame.Keep("prologue-11");
        Assert.Equal(0, ends);
        game.AwaitGone(Page);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void The_back_key_and_a_button_ask_whether_to_spare_the_player_the_rest()
    {
        MenuManager.Instance.showPage(Page);
        game.Until(static () => MenuManager.Instance.getPageState(Page) == MenuPanel.Status.SHOW);
        PlayedGame.Step(10);
        (string Answer, Action Ask)[] ways = [("NoButton", PlayedGame.Escape), ("NoButton", () => game.Tap("SkipButton")), ("YesButton", PlayedGame.Escape)];
        // The first two ways answer no, so the page must still be open and no end reported when
        // the next one starts. The last answers yes and closes the page.
        foreach (var (answer, ask) in ways)
        {
            Assert.Equal((true, 0), (MenuManager.Instance.isPageShowed(Page), ends));
            ask();
            game.Await(Const.Menu.PAGE_MESSAGEBOX_CONFIRM);
            PlayedGame.Keep("prologue-skip");
            game.Tap(answer);
            game.AwaitGone(Const.Menu.PAGE_MESSAGEBOX_CONFIRM);
        }

        game.AwaitGone(Page);
        // Waits a little longer, so that a second report of the end would be noticed.
        PlayedGame.Step(60);
        Assert.Equal(1, ends);
    }

    private void AwaitText(Node label, int text, bool isWhole = true)
    {
        var shown = label.Get<Label>()!;
        // A negative number of visible letters means that the text is fully written. Without
        // `isWhole` the wait ends as soon as the label holds the text, however much of it can be
        // seen.
        game.Until(() => label.ActiveInTree && shown.Text == Util._T($"LOC_STORY_{text}") && (shown.VisibleLetters < 0 || !isWhole));
    }

    private void Count(string page, string name, EventArgs args)
    {
        // Other tutorial events come through the same handler, so both the page and the event's
        // name must match.
        if (page == Page && name == Const.TutorialGuide.EVENT_HIDE_TUTORIAL_STORY)
            ends++;
    }
}
