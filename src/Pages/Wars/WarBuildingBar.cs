using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Wars;

/// <summary>The health of a base or tower, as numbers and as a short text such as "Lightly damaged".</summary>
public sealed class WarBuildingBar : Component
{
    private const double Scratched = 0.7;

    public ProgressBar Bar;
    public Label Numbers;
    public Label State;

    /// <summary>Shows the health of a building.</summary>
    /// <param name="health">Current health, or null if the building is undamaged.</param>
    /// <param name="full">Health of the undamaged building.</param>
    public void Show(uint? health, int full)
    {
        var left = health ?? (uint)full;
        var share = (double)left / Math.Max(1, full);
        Bar.Value = (float)share;
        Numbers.Text = $"{Util.GetNumber(left)}/{Util.GetNumber(full)}";
        State.Text = Util._T(share switch
        {
            >= 1 => "LOC_UI_WORLD_WAR_BUILDING_STATE_1",
            >= Scratched => "LOC_UI_WORLD_WAR_BUILDING_STATE_2",
            > 0 => "LOC_UI_WORLD_WAR_BUILDING_STATE_3",
            _ => "LOC_UI_WORLD_WAR_BUILDING_STATE_4",
        });
    }
}
