/*
 * Plays a guided lesson over a main page with two buttons, Heroes and Camp. TestGuide asks for one
 * press after the other, and a press is reported by the event that the button's click handler
 * sends. The lesson can only point to a button once Register has stored it under its name, so the
 * tests choose when each step may begin. Taps go to screen positions, as from a player.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Tutorial.Tests;

/// <summary>Checks that a step leads the player from button to button and never leaves the screen locked.</summary>
public class GuideTests : TutorialTest
{
    private readonly MenuPanel main;
    private int presses;

    public GuideTests()
    {
        main = Make<MenuPanel>("Main", "  button Heroes 300,-200 60x60\n  button Camp 400,-200 60x60");
        Pages.showPage("Main");
        foreach (var name in (string[])["Heroes", "Camp"])
        {
            // Counts only taps that get through to the button, so a blocked tap leaves the number
            // unchanged.
            Events.Of(main.Node.Find($"_Content/{name}")!).Click.Add(() =>
            {
                presses++;
                Tutorial.SendEvent("Main", name, null);
            });
        }

        MakeLesson();
    }

    /// <summary>
    /// Searched anew on each use, because a finished lesson is destroyed and MakeLesson builds
    /// another. Null means that no lesson exists.
    /// </summary>
    private static TutorialControllerBase? Lesson => Scenes.FindComponent<TestGuide>()?.Node.GetInParents<TutorialControllerBase>();

    [Fact]
    public void A_lesson_waits_for_its_button_highlights_it_and_blocks_taps_beside_it()
    {
        Enter(progress: 0, type: 1, "0 1 1 _ false _", "1 -1 1 Lesson x:Always() _");
        Tutorial.SendEvent(TutorialSystem.EnterWorldEventName);
        Run(1);
        Assert.False(Lesson!.FingerObject.Active);
        Tap(300, -200);
        Assert.Equal(0, presses);

        Register("Heroes");
        Run(0.1);
        Assert.True(Lesson!.FingerObject.Active);
        Tap(400, -200);
        Assert.Equal(0, presses);
        Tap(300, -200);
        // After the press the button belongs to the main page again, not to the lesson.
        Assert.Equal((1, main.Node), (presses, main.Node.Find("_Content/Heroes")!.GetInParents<MenuPanel>()!.Node));

        Register("Camp");
        Run(0.1);
        Tap(400, -200);
        Run(0.3);
        Assert.Equal((2, 1, -1), (presses, Tutorial.LastId, Tutorial.CurrentId));
    }

    [Fact]
    public void A_player_who_ignores_a_lesson_is_reminded_and_then_left_alone_until_he_next_enters_the_world()
    {
        Enter(progress: 0, type: 1, "0 1 1 _ false _", "1 -1 1 Lesson x:Always() _");
        Tutorial.SendEvent(TutorialSystem.EnterWorldEventName);
        // Each round presses Heroes but never registers Camp, so the lesson has to give up by
        // itself; otherwise the inner loop would not end. It opens four times in all and then
        // stays away, while row 1 remains current.
        for (var i = 0; i < 4; i++)
        {
            Run(0.3);
            Assert.True(Pages.isPageShowed("Lesson"));
            Register("Heroes");
            Run(0.1);
            Tap(300, -200);
            while (Lesson != null)
                Run();
            MakeLesson();
        }

        Run(1);
        Assert.Equal((false, false, 1), (Pages.isPageShowed("Lesson"), Pages.isPageShowed("TutorialMask"), Tutorial.CurrentId));
        Tutorial.SendEvent(TutorialSystem.EnterWorldEventName);
        Assert.True(Pages.isPageShowed("Lesson"));
    }

    private void MakeLesson() =>
        Make<TutorialControllerBase>("Lesson", "  tutorial\n      node ActionList : TestGuide dialog=One paint=npc1").Layer = 5;

    /// <summary>
    /// Looks the button up below the main page, so it must hang there at the time of the call.
    /// </summary>
    private void Register(string name) => Tutorial.SetData("Main", name, main.Node.Find($"_Content/{name}"));

    public sealed class TestGuide : GuideStep
    {
        protected override IEnumerator<Wait> Guide()
        {
            yield return Press("Main", "Heroes", "Heroes", Light.Ring);
            yield return Press("Main", "Camp", "Camp");
        }
    }
}
