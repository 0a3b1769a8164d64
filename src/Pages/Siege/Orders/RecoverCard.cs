namespace Hufu.Pages.Siege;

/// <summary>A card for one way to get new soldiers or provisions for a force. Shows how many are available, or the price in gold.</summary>
public sealed class RecoverCard : Component
{
    public Label RemainNum;
    public Label CdTime;
    public Button Btn;
}
