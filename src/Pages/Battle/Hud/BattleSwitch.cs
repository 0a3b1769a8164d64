using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Battle;

/// <summary>A button whose icon and text show what a click will do.</summary>
public sealed class BattleSwitch : Component
{
    public Sprite Icon;
    public Label Label;
    public Node? Lock;

    /// <summary>
    /// Whether the button looks locked: its icon is gray and has a padlock. The button still reacts to clicks, so that the page can explain why it is
    /// locked.
    /// </summary>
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
