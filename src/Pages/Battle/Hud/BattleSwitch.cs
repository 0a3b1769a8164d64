using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Battle;

/// <summary>A button whose sign and caption say what a tap will do.</summary>
public sealed class BattleSwitch : Component
{
    public Sprite Icon;
    public Label Label;

    public void Show(string icon, string textKey) => (Icon.SpriteName, Label.Text) = (icon, Util._T(textKey));
}
