using Hufu.Engine;

namespace Hufu.Pages.Activities;

/// <summary>An activity in a list of activities.</summary>
public sealed class ActivityButton : Component
{
    public Node? Select;
    public Label Name;
    public Sprite Icon;
    public Node Tip;
}
