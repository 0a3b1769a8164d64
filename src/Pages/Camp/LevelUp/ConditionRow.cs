using Hufu.Engine;

namespace Hufu.Pages.Camp;

/// <summary>Something that stands in the way of the next level, and a button that leads to it.</summary>
public sealed class ConditionRow : Component
{
    public Label Title;
    public Button GetWayBtn;
}
