/*
 * Tests single steps of a lesson page and the effects that point at widgets. A page runs its
 * ActionList nodes in order, and TestStep holds it open until the test calls End or BreakOff. What
 * happens is collected in one list, both tutorial events and clicks on buttons, so its order can
 * be checked too.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Tutorial.Tests;

public class StepTests : TutorialTest
{
    private readonly List<string> heard = [];

    public StepTests()
    {
        // The only row leads nowhere, so no lesson from the table gets in the way. The tutorial is
        // initialized before the handler is added.
        Enter(progress: 0, type: 1, "0 -1 1 _ false _");
        Tutorial.OnEvent += (_, name, _) => heard.Add(name);
    }

    [Fact]
    public void A_page_runs_its_steps_reports_itself_done_and_goes()
    {
        var page = Lesson("""
              node ActionList : StartActionStart
              node ActionList : TutorialActionDialog dialog=One|Two paint=npc1|npc2
              node ActionList : TestStep
            """);
        Pages.showPage("Lesson");
        Assert.Equal("One", page.DialogObject.Dialog.Text);
        // A tap right after a text appears is ignored. After 0.8 seconds the first tap brings up
        // "Two", and the second comes too early to close it.
        Tap(0, 0);
        Assert.Equal("One", page.DialogObject.Dialog.Text);
        Run(0.8);
        Tap(0, 0);
        Tap(0, 0);
        Assert.Equal("Two", page.DialogObject.Dialog.Text);
        Run(0.8);
        Tap(0, 0);
        Run();
        Assert.False(page.DialogObject.Node.Active);
        // The dialog is over, but TestStep still runs, so the page has not reported itself done.
        Assert.Empty(heard);

        TestStep.Running.End();
        Run(0.2);
        Assert.Equal([TutorialSystem.TutorialDoneEventName], heard);
        Assert.True(page.IsDestroyed);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_break_ends_the_page_without_completing_it_unless_it_is_banned(bool isBanned)
    {
        // The layout gets the value in lower case, while ToString gives "True" or "False". The
        // second step shows that a break ends the whole page and does not just go on to the next
        // step.
        var page = Lesson($"      node ActionList : TestStep isBanBreak={isBanned.ToString().ToLowerInvariant()}\n      node ActionList : StartActionStart");
        Pages.showPage("Lesson");
        TestStep.Running.BreakOff();
        Run(0.2);
        // A break that is allowed destroys the page without a done event. A banned one changes
        // nothing, and the step can still end normally.
        Assert.Equal((!isBanned, 0), (page.IsDestroyed, heard.Count));
        if (!isBanned)
            return;
        TestStep.Running.End();
        Run(0.2);
        Assert.Single(heard);
    }

    [Fact]
    public void A_lifted_widget_keeps_its_place_and_its_click()
    {
        var main = Make<MenuPanel>("Main", """
              node Bar 300,-200
                button Before -80,0 60x60
                button Heroes 10,20 60x60
                button After 100,0 60x60
            """);
        Pages.showPage("Main");
        var lesson = Lesson("      node ActionList : TestStep");
        lesson.Layer = 5;
        Pages.showPage("Lesson");
        var bar = main.Node.Find("_Content/Bar")!;
        var heroes = bar.Find("Heroes")!;
        Events.Of(heroes).Click.Add(() => heard.Add("heroes"));
        Events.Of(bar.Find("After")!).Click.Add(() => heard.Add("after"));
        // Taken before the button is lifted, to compare with its place during and after the
        // lesson.
        var place = heroes.Position;

        TestStep.Running.HighlightObject(heroes, finger: true, black: true, quad: false, circle: true);
        Run();
        // The button now hangs below the lesson but has not moved on the screen.
        Assert.Equal((lesson.Node, place), (heroes.Parent, heroes.Position));
        Assert.Equal(place, lesson.CircleHint.Node.Position);
        Assert.True(lesson.BlackPage.Node.Active);
        // This is where After lies. It was not lifted, so the tap must not reach it.
        Tap(400, -200);
        Tap(place.X, place.Y);
        Assert.Equal(["heroes"], heard);

        // From here the lifted button takes no more taps, though the lesson is still open.
        lesson.CoverLifted();
        Tap(place.X, place.Y);
        Assert.Equal(["heroes"], heard);

        TestStep.Running.End();
        Run(0.2);
        // Index 1 puts the button back between Before and After, not at the end of the bar.
        Assert.Equal((bar, 1, place), (heroes.Parent, heroes.SiblingIndex, heroes.Position));
        Tap(place.X, place.Y);
        Assert.Equal(["heroes", TutorialSystem.TutorialDoneEventName, "heroes"], heard);
    }

    /// <summary>
    /// The target is 200x40. The frame is 10 wider and 4 higher, while the circle is as high as it
    /// is wide.
    /// </summary>
    [Theory]
    [InlineData(TutorialHintEffectType.QUAD, 210, 44)]
    [InlineData(TutorialHintEffectType.CIRCLE, 560, 560)]
    public void An_effect_takes_the_size_of_what_it_lies_on(TutorialHintEffectType type, float width, float height)
    {
        var page = Lesson("      node ActionList : TestStep\n      widget Target 50,60 200x40");
        Pages.showPage("Lesson");
        var effect = type == TutorialHintEffectType.QUAD ? page.QuadHint : page.CircleHint;
        effect.Target = page.Node.GetInChildren<TestStep>()!.Node.Parent!.Find("Target")!.Get<Widget>();
        var own = effect.Node.Get<Widget>()!;
        // The effect grows by its scale, so its visible size is its own size times that scale,
        // rounded against float errors.
        Assert.Equal((width, height), (MathF.Round(own.Width * effect.Node.LocalScale.X), MathF.Round(own.Height * effect.Node.LocalScale.Y)));
        effect.Target = null;
        Assert.False(effect.Node.Active);
    }

    [Fact]
    public void A_row_is_lit_as_a_whole_and_a_large_place_on_a_painting_by_a_spot()
    {
        var page = Lesson("""
                  node ActionList : TestStep
                  node Row 572x176 : HitArea
                    sprite full row
                  node House 572x176 : HitArea
                    sprite 220x44 row
            """);
        Pages.showPage("Lesson");
        var place = page.Node.GetInChildren<TestStep>()!.Node.Parent!;
        // The sprite of Row fills the whole hit area, so all of it is lit. The sprite of House is
        // only 220x44, so the light is narrowed to 190 but keeps the height of 176.
        Assert.Equal(new Vector2(572, 176), TutorialHintEffect.WidgetOf(place.Find("Row")!)!.Size);
        Assert.Equal(new Vector2(190, 176), TutorialHintEffect.WidgetOf(place.Find("House")!)!.Size);
    }

    private TutorialControllerBase Lesson(string steps) => Make<TutorialControllerBase>("Lesson", $"  tutorial\n{steps}");
}
