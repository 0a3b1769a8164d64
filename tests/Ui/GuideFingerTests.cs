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
        guide.TapWithFinger(isUnderWay: true, page: null);
        StepUntil(() => !guide.IsTapping);
        UiInput.Touched -= Rest;
        Frame.Step(0.01);
        Assert.Equal((0, 0), (Gestures.TouchCount, clicks));

        guide.TapWithFinger(isUnderWay: true, page: null);
        StepUntil(() => clicks == 1);

        void Rest(Vector2 place) => guide.RestFinger();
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
