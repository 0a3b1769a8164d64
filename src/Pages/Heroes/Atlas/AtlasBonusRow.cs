using Hufu.Engine;

namespace Hufu.Pages.Heroes;

/// <summary>Shows a bonus that the player gets for collecting heroes, for example "Charm +3".</summary>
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
