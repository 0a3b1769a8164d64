using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>A bar with a short text that tells the player what to do now.</summary>
public sealed class TutorialHintEntry : Component
{
    /// <summary>Width added to the text for the margins on both sides.</summary>
    private const float Margin = 120;

    private const float Step = 10;
    private const int Steps = 40;

    public Label HintLabel;

    public void SetHint(string hintContent) => HintLabel.Text = hintContent;

    public void ShowOrHide(bool isShow)
    {
        if (isShow)
            Node.GetOrAdd<Widget>().Alpha = 1;
        Node.Active = isShow;
    }

    /// <summary>Places the bar where it covers the least. If several places are equally good, uses the highest.</summary>
    /// <param name="fromTop">Minimum distance between the top of the screen and the center of the bar.</param>
    public void Place(float fromTop)
    {
        var size = FitBar();
        var highest = Screen.Height / 2 - fromTop;
        var height = new ScreenGround(Node.Parent!).FreeHeight(size, Enumerable.Range(0, Steps).Select(step => highest - step * Step));
        Node.LocalPosition = new Vector3(0, height, 0);
    }

    private Vector2 FitBar()
    {
        var bar = HintLabel.Node.Parent!.Get<Widget>()!;
        bar.Width = HintLabel.PrintedWidth + Margin;
        return bar.Size;
    }
}
