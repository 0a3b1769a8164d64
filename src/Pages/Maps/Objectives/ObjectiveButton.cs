using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Maps;

/// <summary>An objective in the list of them: its sign, its name, and a tick once it is reached.</summary>
public sealed class ObjectiveButton : UIButtonName
{
    public Sprite Title;
    public Node Reached;
}
