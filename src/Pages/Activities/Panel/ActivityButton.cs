/*
 * Holds the parts of one button; ActivityPanelUI fills them in.
 */
using Hufu.Engine;

namespace Hufu.Pages.Activities;

public sealed class ActivityButton : Component
{
    public Node? Select;
    public Label Name;
    public Sprite Icon;
    public Node Tip;
}
