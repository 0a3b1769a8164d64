using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Tests.Ui;

/// <summary>The finger with which the guide presses buttons by itself.</summary>
public sealed class GuideFingerTests : IDisposable
{
    private readonly Node page = new("page");
    private readonly TutorialControllerBase guide;
    private readonly Widget button;
    private int clicks;

    public GuideFingerTests()
    {
        page.Add<Panel>();
        guide = new Node("guide", page).Add<TutorialControllerBase>();
        guide.FingerObject = new Node("finger", guide.Node);
        guide.Hand = new Node("hand", guide.FingerObject);
        guide.QuadHint = new Node("frame", guide.Node).Add<TutorialHintEffect>();
        guide.CircleHint = new Node("ring", guide.Node).Add<TutorialHintEffect>();
        guide.Call = new Node("call", guide.Node).Add<GuideCall>();

        // What the guide lights is lifted onto its page.
        button = new Node("button", guide.Node).Add<Widget>();
        button.Size = new Vector2(100, 50);
        Events.Of(button).Click.Add(_ => clicks++);
    }

    public void Dispose() => page.DestroyNow();

    [Fact]
    public void It_leaves_the_screen_when_the_player_was_quicker()
    {
        UiInput.Touched += Rest;
        guide.TapWithFinger(page: null, Familiarity.KnownWay);
        StepUntil(() => !guide.IsTapping);
        UiInput.Touched -= Rest;
        Frame.Step(0.01);
        Assert.Equal((0, 0), (Gestures.TouchCount, clicks));

        guide.TapWithFinger(page: null, Familiarity.KnownWay);
        StepUntil(() => clicks == 1);

        void Rest(Vector2 place) => guide.RestFinger();
    }

    /// <summary>A page may still move what has been tapped: that is pointed at anew, and was pressed by the finger all the same.</summary>
    [Fact]
    public void Its_tap_counts_wherever_the_button_goes()
    {
        guide.TapWithFinger(page: null, Familiarity.KnownWay);
        StepUntil(() => clicks == 1);
        guide.TapWithFinger(page: null, Familiarity.KnownWay);
        Assert.True(guide.HasTapped);
        guide.RestFinger();
        guide.TapWithFinger(page: null, Familiarity.KnownWay);
        Assert.False(guide.HasTapped);
    }

    /// <summary>Nobody is taken away from what he has not seen yet, and nobody waits on a way that he knows.</summary>
    [Theory]
    [InlineData(Familiarity.KnownWay, true, 0, 0.5)]
    [InlineData(Familiarity.NewButton, false, 0.5, 1)]
    [InlineData(Familiarity.NewPage, false, 1, 2)]
    [InlineData(Familiarity.NewButton, true, 1.2, 2)]
    [InlineData(Familiarity.NewPage, true, 1.5, 2.5)]
    public void It_waits_as_long_as_the_place_is_new(Familiarity familiarity, bool isHisOwn, double least, double most)
    {
        for (var i = 0; i < 3; i++)
            TutorialSystem.Instance.Ways.Go(isHisOwn);
        var begun = Time.RealNow;
        guide.TapWithFinger(page: null, familiarity);
        StepUntil(() => clicks == 1);
        Assert.InRange(Time.RealNow - begun, least, most);
    }

    private static void StepUntil(Func<bool> isSo)
    {
        for (var frame = 0; !isSo(); frame++)
        {
            Assert.True(frame < 1000, "It took too long.");
            Frame.Step(0.01);
        }
    }
}
