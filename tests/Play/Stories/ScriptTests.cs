/*
 * Checks how the actions of a script start, take up time and finish, without a page or a running
 * game. The tests call start and update by hand, so each update stands for one frame of a chosen
 * length. Say adds a word to a shared list, which shows which steps ran and in what order.
 */
using Hufu.Engine;
using Hufu.Pages.Stories;

namespace Hufu.Play.Tests.Storytelling;

/// <summary>Tests the actions that scripted stories consist of.</summary>
public sealed class ScriptTests
{
    private readonly List<string> told = [];

    [Fact]
    public void Steps_without_duration_all_run_in_order_when_the_sequence_starts()
    {
        // The empty groups must neither hold up the sequence nor end it early.
        var script = new SequenceAction(Say("a"), new ParallelAction(), Say("b"), new SequenceAction(), Say("c"));
        script.start(() => told.Add("end"));
        Assert.Equal(["a", "b", "c", "end"], told);
        // A second start of a finished sequence does nothing: the list keeps its four entries and
        // the new callback isn't called.
        script.start(() => told.Add("again"));
        Assert.Equal((true, 4), (script.isDone(), told.Count));
    }

    [Fact]
    public void A_group_ends_with_the_last_of_its_steps_and_each_begins_with_the_next_frame()
    {
        var script = new SequenceAction(new ParallelAction(new WaitTimeAction(0.5f), new WaitTimeAction(0.25f)), new WaitTimeAction(0), Say("end"));
        // An update before the start must not count, although 5 seconds would outlast both waits.
        script.update(5);
        script.start(null);
        // The group takes the longer wait, 0.5 seconds, and so ends in frame 2. The wait of 0
        // seconds begins and ends in frame 3, and the word follows in the same frame.
        for (var frame = 1; !script.isDone(); frame++)
        {
            script.update(0.25f);
            Assert.Equal(frame == 3, script.isDone());
        }
    }

    [Theory]
    [InlineData(true, new[] { 0.75f, 0.5f, 0.25f, 0 })]
    [InlineData(false, new[] { 0.25f, 0.5f, 0.75f, 1 })]
    public void A_fade_reaches_its_end_one_frame_before_it_is_over(bool fadeIn, float[] alphas)
    {
        var cover = new Node("Cover").Add<Widget>();
        var fade = new FadeAction(1, cover, fadeIn);
        fade.start(null);
        // Four updates of 0.25 seconds bring the cover to its final alpha, but the fade still
        // reports that it isn't done. The fifth update ends it. Fading in lowers the alpha,
        // because the cover disappears.
        foreach (var alpha in alphas)
        {
            fade.update(0.25f);
            Assert.Equal((alpha, false), (cover.Alpha, fade.isDone()));
        }

        fade.update(0.25f);
        Assert.True(fade.isDone());
    }

    [Theory]
    [InlineData(5, "c")]
    [InlineData(-2, "a", "b", "c")]
    public void A_sequence_can_begin_at_a_later_step(int place, params string[] expected)
    {
        // A place past the end falls back to the last step, so 5 runs just "c". A negative place
        // starts from the first.
        var script = new SequenceAction(Say("a"), Say("b"), Say("c"));
        script.setLastActionIdx(place);
        script.start(null);
        Assert.Equal(expected, told);
    }

    private ImmediateAction Say(string word) => new(() => told.Add(word));
}
