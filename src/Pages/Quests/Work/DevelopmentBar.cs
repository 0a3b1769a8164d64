using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.World;

namespace Hufu.Pages.Quests;

/// <summary>Shows a value of the city, such as its agriculture, and how much the heroes' work adds to this value.</summary>
public sealed class DevelopmentBar : Component
{
    public GainBar Bar;

    private string heading = "";
    private Development before;
    private bool isTowardsLevel;
    private int added;

    /// <summary>
    /// Shows the city value that the work at the given place increases. For example, work on the farmland increases the city's agriculture. The bar
    /// shows the gain from the heroes' current work separately. Set this gain with <see cref="Add"/>.
    /// </summary>
    /// <param name="alreadyAdded">The gain that the city value already includes. The bar subtracts this gain from the city value, so that the gain
    /// isn't shown twice. 0 if the work hasn't been done yet.</param>
    internal void Show(Workplace place, int alreadyAdded, string levelKey)
    {
        Bar.Node.Active = false;
        WorldData.Instance.GetCity(Player.CurrentCityId, city =>
        {
            if (IsDestroyed)
                return;

            var pointsBefore = Math.Max(0, place.Points(city) - alreadyAdded);
            before = place.DevelopmentAt(pointsBefore);
            isTowardsLevel = place.CountsWithinLevel && !before.IsHighest;
            heading = Util._T(place.Gain) + (before.Level > 0 ? Util.Fill(levelKey, before.Level) : "");
            Bar.Node.Active = true;
            Add(added);
        }, isReq: true);
    }

    public void Add(int gain)
    {
        added = gain;
        Bar.Show(before.Points, gain, before.Total);
        Bar.Title.Text = heading + Outlook();
    }

    private string Outlook()
    {
        if (!isTowardsLevel)
            return "";
        var missing = before.Total - before.Points - added;
        return missing > 0
            ? Util.Fill("LOC_UI_CITY_WORK_MISSING", missing, before.Level + 1)
            : Util.Fill("LOC_UI_CITY_WORK_REACHED", before.Level + 1);
    }
}
