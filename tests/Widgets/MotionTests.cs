/*
 * Tests everything that changes over time: tweens, tween components for widgets, curved paths,
 * clips read from text, and easing curves. A test starts a motion, advances the game with Run, and
 * compares positions, colors or the order of the recorded callbacks. Expected values are often
 * ranges, because a step rarely hits an exact moment of the motion. Called returns the recorded
 * callbacks and empties the record, so each check covers only what happened since the previous
 * one.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Tests.Widgets;

public sealed class MotionTests : Screenplay
{
    [Fact]
    public void A_tween_waits_moves_and_reports()
    {
        var node = new Node("mover", Page);
        Tween.Move(node, new Vector3(100, 0, 0), 1, local: true).After(0.5f).Ease(Easing.Linear)
            .OnStart(() => Calls.Add("start")).Then(() => Calls.Add("end"));
        // These steps are still within the wait of 0.5 seconds. The next 16 bring the tween to
        // about the middle of its one second, so x is near 50.
        Run(14);
        Assert.Equal(0, node.LocalPosition.X);
        Run(16);
        Assert.InRange(node.LocalPosition.X, 45, 55);
        Run(20);
        Assert.Equal(100, node.LocalPosition.X);
        Assert.Equal("start end", Called());
    }

    [Fact]
    public void Tweens_in_real_time_run_while_the_game_is_paused()
    {
        var still = new Node("still", Page);
        var moving = Box("moving", 0, 0, 10, 10).Node;
        var steps = 0;
        Time.Scale = 0;
        Tween.Rotate(still, Turns.FromDegrees(new Vector3(0, 0, 90)), 0.2f);
        // With the time scale at 0, only tweens in real time advance. The rotation of "still"
        // lacks that setting and must stay unchanged, while the two components started by Begin
        // move without asking for it.
        Tween.Scale(moving, new Vector3(2), 0.2f).InRealTime();
        Tween.Value(0, 1, 0.2f, _ => steps++, moving).InRealTime();
        RotationTween.Begin(moving, 0.2f, new Vector3(0, 180, 0));
        ColorTween.Begin(moving, 0.2f, Color.Black);
        Run(10);
        // The time scale is static, so it is set back before the checks. A failing check can't
        // leave the game paused for other tests.
        Time.Scale = 1;
        Assert.InRange(steps, 6, 7);
        Assert.True(still.LocalRotation.IsIdentity);
        Assert.Equal((2, Color.Black), (moving.LocalScale.X, moving.Get<Widget>()!.Color));
        // Half a turn around the y axis maps the x axis to its opposite, hence -1.
        Assert.Equal(-1, Vector3.Transform(Vector3.UnitX, moving.LocalRotation).X, 0.001f);
    }

    [Fact]
    public void A_tween_keeps_its_speed_can_be_stopped_and_can_go_back_and_forth()
    {
        var node = new Node("mover", Page);
        // The duration of 0 is replaced by the speed: 60 units at 60 per second take one second,
        // so the node is near 30 after 15 steps.
        var bySpeed = Tween.Move(node, new Vector3(60, 0, 0), 0, local: true).AtSpeed(60).Ease(Easing.Linear);
        Run(15);
        Assert.InRange(node.LocalPosition.X, 28, 32);
        Tween.StopAll(node);
        Run(10);
        Assert.InRange(node.LocalPosition.X, 28, 32);
        Assert.True(bySpeed.IsDone);

        var highest = 0f;
        var last = 0f;
        // Two rounds of half a second go up to 10 and back to 0. The 40 steps last longer than
        // that, so the final value is 0.
        Tween.Value(0, 10, 0.5f, value => highest = Math.Max(highest, last = value), node).Ease(Easing.Linear).Repeat(TweenLoop.PingPong, 2);
        Run(40);
        Assert.True(highest > 9);
        Assert.Equal(0, last);
    }

    [Fact]
    public void A_path_is_walked_evenly()
    {
        // The distances between the points are 10, 100 and 50. Equal shares of the path must still
        // give similar steps.
        var path = new CurvePath([new(0, 0, 0), new(10, 0, 0), new(10, 0, 100), new(60, 0, 100)]);
        Assert.True(path.Length > 150);
        var steps = Enumerable.Range(0, 20).Select(i => Vector3.Distance(path.PointAt(i / 20f), path.PointAt((i + 1) / 20f))).ToArray();
        // A straight step can't be longer than its piece of the curve, so the upper limit only
        // allows for rounding. The lower one leaves room for bends.
        Assert.All(steps, step => Assert.InRange(step, path.Length / 20 * 0.7f, path.Length / 20 * 1.01f));
        Assert.Equal(new Vector3(60, 0, 100), path.PointAt(1));
        Assert.Equal(0, new CurvePath([Vector3.One]).Length);
    }

    [Fact]
    public void A_widget_tween_is_used_again()
    {
        var node = Box("box", 0, 0, 10, 10).Node;
        var first = AlphaTween.Begin(node, 0.2f, 0);
        first.Finished.Add(() => Calls.Add("gone"));
        Run(10);
        Assert.Equal((0, "gone"), (node.Get<Widget>()!.Alpha, Called()));
        var second = AlphaTween.Begin(node, 0.2f, 1);
        // Begin returns the component that is already on the node. The earlier callback must be
        // gone, so the second run records nothing.
        Assert.Same(first, second);
        Run(10);
        Assert.Equal((1, ""), (node.Get<Widget>()!.Alpha, Called()));
    }

    [Fact]
    public void A_clip_plays_both_ways_and_calls_out()
    {
        var node = new Node("page", Page);
        var box = Box("Box", 0, 0, 10, 10, node);
        var player = node.Add<ClipPlayer>();
        // Keys are written as time:value with an optional easing. A call line names the time and
        // the text to report.
        player.Clips = MotionReader.Read("clips.txt", """
            clip in 0.5
              Box x 0:-100 0.5:0:outQuad   # from the left
              call 0.2 half
              call 0.3 Remove
            """);
        player.Finished.Add((_, name) => Calls.Add(name));
        player.Called.Add((_, text) => Calls.Add(text));

        // This component sits on the parent of the clip's node and has a method named like the
        // first call. The player must find and run it there.
        var reader = Page.Add<ClipReader>();
        Assert.True(player.Play("in"));
        Assert.Equal("in", player.ClipName);
        // Play applies the first key immediately, before the game runs.
        Assert.Equal(-100, box.Node.LocalPosition.X);
        Run(20);
        Assert.Equal((0, "half Remove in"), (box.Node.LocalPosition.X, Called()));
        Assert.Equal(1, reader.Halves);
        player.Play("in", -1);
        Run(20);
        // Played backwards, the clip passes 0.3 before 0.2, so the calls come in reverse order.
        Assert.Equal((-100, "Remove half in"), (box.Node.LocalPosition.X, Called()));
        Assert.False(player.Play("out"));
        // The faulty key is in the second line of the text, and the message must name that place.
        Assert.Contains("clips.txt(2)", Assert.Throws<FormatException>(() => MotionReader.Read("clips.txt", "clip in 1\n  . color 0:1")).Message);
    }

    private sealed class ClipReader : Component
    {
        public int Halves { get; private set; }

        /// <summary>
        /// The name must match the text of the call in the clip, including its small first letter.
        /// </summary>
        public void half() => Halves++;
    }

    [Theory]
    [InlineData(Easing.BounceIn)]
    [InlineData(Easing.BounceOut)]
    [InlineData(Easing.InOutExpo)]
    [InlineData(Easing.InOutBack)]
    [InlineData(Easing.OutQuart)]
    [InlineData(Easing.InOut)]
    public void Every_easing_curve_begins_at_0_and_ends_at_1(Easing easing)
    {
        // The tolerance admits curves that only come very close to their end values.
        Assert.Equal(0, easing.At(0), 0.002f);
        Assert.Equal(1, easing.At(1), 0.002f);
    }
}
