using Hufu.Engine;

namespace Hufu.Pages.Camp;

/// <summary>Rises a little and is gone.</summary>
public sealed class RisingNumber : Component
{
    public const float Seconds = 1.5f;

    /// <summary>Without it only the picture rises.</summary>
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
