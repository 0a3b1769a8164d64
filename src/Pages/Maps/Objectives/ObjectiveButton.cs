using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Maps;

/// <summary>An entry in the list of objectives: its icon and name, and a check mark if it is reached.</summary>
public sealed class ObjectiveButton : UIButtonName
{
    public Sprite Title;
    public Node Reached;
}
