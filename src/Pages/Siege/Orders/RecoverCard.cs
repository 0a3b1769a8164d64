namespace Hufu.Pages.Siege;

/// <summary>One way to refill a force, with what there is of it or what it costs. Its texts stand in the layout.</summary>
public sealed class RecoverCard : Component
{
    public Label RemainNum;
    public Label CdTime;
    public Button Btn;
}
