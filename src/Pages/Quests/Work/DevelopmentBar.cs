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

    /// <summary>Counted as at the building's desk.</summary>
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
            var reached = Math.Max(0, place.Points(city) - alreadyAdded);
            var row = levels.findByExp(reached);
            var number = (row ?? levels.row(levels.NumRows - 1)).Level;
            level = place.CountsWithinLevel ? row : null;
            var start = level?.Exp[0] ?? 0;
            points = reached - start;
            top = (row?.Exp[1] ?? reached) - start;
            heading = Util._T(place.Gain) + (number > 0 ? string.Format(Util._T(levelKey), number) : "");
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
