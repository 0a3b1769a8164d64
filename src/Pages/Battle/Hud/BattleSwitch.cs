using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Battle;

/// <summary>A button whose sign and caption say what a tap will do.</summary>
public sealed class BattleSwitch : Component
{
    public Sprite Icon;
    public Label Label;
    public Node? Lock;

    /// <summary>The player may not use it yet. A tap tells him why.</summary>
    public bool IsLocked
    {
        set
        {
            Icon.Gray = value;
            Lock?.Active = value;
        }
    }

    public void Show(string icon, string textKey)
    {
        Icon.SpriteName = icon;
        Label.Text = Util._T(textKey);
    }
}
