using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Quests;

/// <summary>How far the city has come in what a work raises, with what that work adds.</summary>
public sealed class DevelopmentBar : Component
{
    public GainBar Bar;

    private string heading = "";
    private WorldCityDevelopmentLevelData? level;
    private int points;
    private int top;
    private int added;

    /// <param name="alreadyAdded">What the city's record holds of the work by now.</param>
    /// <param name="levelKey">The words for a level.</param>
    internal void Show(Workplace place, int alreadyAdded, string levelKey)
    {
        Bar.Node.Active = false;
        WorldData.Instance.GetCity(Player.CurrentCityId, city =>
        {
            if (IsDestroyed)
                return;
            var levels = WorldCityDevelopmentLevelTable.Instance;
            points = Math.Max(0, place.Points(city) - alreadyAdded);
            var row = levels.findByExp(points);
            var number = (row ?? levels.row(levels.NumRows - 1)).Level;
            top = row?.Exp[1] ?? points;
            heading = Util._T(place.Gain) + (number > 0 ? string.Format(Util._T(levelKey), number) : "");
            level = place.CountsWithinLevel ? row : null;
            Bar.Node.Active = true;
            Add(added);
        }, isReq: true);
    }

    public void Add(int gain)
    {
        added = gain;
        Bar.Show(points, gain, top);
        Bar.Title.Text = heading + Outlook();
    }

    /// <summary>The bar counts all levels, and the desk only this one: what is missing is the same in both.</summary>
    private string Outlook()
    {
        if (level == null)
            return "";
        var missing = top - points - added;
        return missing > 0
            ? Util.Fill("LOC_UI_CITY_WORK_MISSING", missing, level.Level + 1)
            : Util.Fill("LOC_UI_CITY_WORK_REACHED", level.Level + 1);
    }
}
