using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Court;

/// <summary>One privilege of a rank, as a row.</summary>
public sealed class TitleRankPanelBonus : Component
{
    public Image BonusIcon;
    public Label BonusName;
    public Label Label;

    /// <summary>What the next rank makes of it.</summary>
    public Label Next;

    /// <summary>The player has it only with an office of his rank.</summary>
    public Node NextMark;

    public void InitBonus(string icon, string name)
    {
        BonusIcon.Texture = ResourceManager.getTexture("UI_TitleBonus/" + icon);
        BonusName.Text = Util._T(name);
    }
}
