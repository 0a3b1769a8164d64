using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>A line over the screen that says what to do now.</summary>
public sealed class TutorialHintEntry : Component
{
    public Label HintLabel;

    public void SetHint(string hintContent) => HintLabel.Text = hintContent;

    public void ShowOrHide(bool isShow)
    {
        if (isShow)
            Node.GetOrAdd<Widget>().Alpha = 1;
        Node.Active = isShow;
    }
}
