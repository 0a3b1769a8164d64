using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Maps;

/// <summary>An objective in the list of them: its sign and its name.</summary>
public sealed class ObjectiveButton : UIButtonName
{
    public Sprite Title;
}
