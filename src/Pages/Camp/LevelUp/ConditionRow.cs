using Hufu.Engine;

namespace Hufu.Pages.Camp;

/// <summary>A condition for the next level that isn't met yet, with a button that helps the player to meet it.</summary>
public sealed class ConditionRow : Component
{
    public Label Title;
    public Button GetWayBtn;
}
