using Hufu.Engine;

namespace Hufu.Pages.Camp;

/// <summary>A condition for the next level that isn't met yet, with a button that leads to it.</summary>
public sealed class ConditionRow : Component
{
    public Label Title;
    public Button GetWayBtn;
}
