using Hufu.Engine;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Shows one effect of the hero atlas, with the total bonus that the player gets for it. Flashes when the total has just increased.
/// </summary>
public sealed class AtlasBonusRow : Component
{
    public Label Name;
    public Label Sum;
    public Node Flash;

    public void Show(AtlasBonus bonus, bool isFresh)
    {
        Name.Text = bonus.Name;
        Sum.Text = $"+{bonus.Amount}";
        Flash.Active = false;
        Flash.Active = isFresh;
    }
}
