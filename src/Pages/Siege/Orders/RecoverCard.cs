namespace Hufu.Pages.Siege;

/// <summary>One way to refill a force, with the available amount or the price. The texts are defined in the layout.</summary>
public sealed class RecoverCard : Component
{
    public Label RemainNum;
    public Label CdTime;
    public Button Btn;
}
