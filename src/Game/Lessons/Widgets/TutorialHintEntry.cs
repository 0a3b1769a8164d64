using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>A line over the screen that says what to do now.</summary>
public sealed class TutorialHintEntry : Component
{
    /// <summary>Left and right of the words.</summary>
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

    /// <summary>As high as possible, where it hides least.</summary>
    /// <param name="fromTop">The highest place, from the upper edge of the screen to its middle.</param>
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
