using Hufu.Engine;

namespace Hufu.Pages.Heroes;

/// <summary>Shows the total bonus to one attribute from all heroes that the player has activated in the atlas, for example "Charm +3".</summary>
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
