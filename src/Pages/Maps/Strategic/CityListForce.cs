/*
 * Fills one row of the country list from a force id and a city count that the caller has already
 * worked out.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.World;

namespace Hufu.Pages.Maps;

/// <summary>A country in the list of countries. The player's own is shown in green.</summary>
public sealed class CityListForce : Component
{
    public Label ForceName;
    public Label CityNum;
    public Sprite ForceFlag;
    public Sprite ForceIcon;
    public Sprite CityIcon;

    public void InitForceData(int forceId, int cityNum, bool isMoveToCity)
    {
        // Prefix for both texts, empty for other countries. The flag and icons don't use it; they
        // get their look from the force id.
        var color = forceId == Player.ForceId ? Verdict.Good : "";
        ForceName.Text = color + ForceLook.Name(forceId);
        CityNum.Text = $"{color}{cityNum}";
        ForceIcon.SpriteName = ForceLook.Seal(forceId);
        ForceFlag.Color = ForceLook.Tint(forceId);
        CityIcon.Color = CitySign.TintOf(forceId, isMoveToCity);
    }
}
