using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Court;

/// <summary>A row with one privilege of a rank.</summary>
public sealed class TitleRankPanelBonus : Component
{
    public Image BonusIcon;
    public Label BonusName;
    public Label Label;

    /// <summary>Value of this privilege at the next rank.</summary>
    public Label Next;

    /// <summary>Shown if the player doesn't have this privilege yet. To get it, they need an office of this rank.</summary>
    public Node NextMark;

    public void InitBonus(string icon, string name)
    {
        BonusIcon.Texture = ResourceManager.getTexture("UI_TitleBonus/" + icon);
        BonusName.Text = Util._T(name);
    }
}
