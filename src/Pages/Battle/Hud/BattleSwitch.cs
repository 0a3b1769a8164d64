using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Battle;

/// <summary>A button whose icon and text show what a click will do.</summary>
public sealed class BattleSwitch : Component
{
    public Sprite Icon;
    public Label Label;
    public Node? Lock;

    /// <summary>Whether the player can't use the button yet. A click then explains why.</summary>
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
