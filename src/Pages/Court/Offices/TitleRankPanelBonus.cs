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

    /// <summary>
    /// Shown if the player holds no office of their current rank. Without such an office, they don't have the rank's privileges yet.
    /// </summary>
    public Node NextMark;

    public void InitBonus(string icon, string name)
    {
        BonusIcon.Texture = ResourceManager.getTexture("UI_TitleBonus/" + icon);
        BonusName.Text = Util._T(name);
    }
}
