using Hufu.Engine;

namespace Hufu.Pages.Heroes;

/// <summary>The total bonus of one effect of the atlas. It flashes when it has just increased.</summary>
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
