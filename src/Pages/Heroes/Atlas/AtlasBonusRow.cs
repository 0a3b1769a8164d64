using Hufu.Engine;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Shows the total of one kind of bonus that the player gets from the atlas (the collection of heroes). Flashes when the total has just increased.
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
