using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Common;

/// <summary>Tells a feature that a new level opens: its sign, its name and what it is for.</summary>
public sealed class OpenedFeature : Component
{
    public Sprite Icon;
    public Label FuncName;
    public Label Description;

    public void Show(FunctionType function, float seconds)
    {
        var row = FunctionOpenFunctionTable.Instance.find(row => row.Type == function)!;
        Icon.SpriteName = row.IconPath;
        FuncName.Text = Util._T(row.Name);
        Description.Text = Util._T(row.Name + "_DESC");
        Node.Active = true;
        var widget = Node.Get<Widget>()!;
        widget.Alpha = 0;
        Tween.Fade(widget, 1, seconds).InRealTime();
    }
}
