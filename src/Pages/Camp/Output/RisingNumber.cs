using Hufu.Engine;

namespace Hufu.Pages.Camp;

/// <summary>A number that rises a little and then disappears.</summary>
public sealed class RisingNumber : Component
{
    public const float Seconds = 1.5f;

    /// <summary>Shows the number. Null if the node contains only a picture.</summary>
    public Label? Label;

    public void Show(string text)
    {
        Label?.Text = text;
        Node.ShowAnew();
        CancelLater(Hide);
        CallLater(Seconds, Hide);
    }

    public void Hide() => Node.Active = false;
}
