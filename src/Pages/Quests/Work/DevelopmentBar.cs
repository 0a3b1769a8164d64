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
    /// Shows a value of the city, such as its agriculture, as it was before the heroes' work. Call <see cref="Add"/> to show how much the heroes have
    /// added.
    /// </summary>
    /// <param name="place">The building in which the heroes work.</param>
    /// <param name="alreadyAdded">How much this work has already added to the value in the city's data. This is subtracted to get the value before
    /// the work.</param>
    /// <param name="levelKey">Key of the text that shows the level.</param>
    internal void Show(Workplace place, int alreadyAdded, string levelKey)
    {
        Bar.Node.Active = false;
        WorldData.Instance.GetCity(Player.CurrentCityId, city =>
        {
            if (IsDestroyed)
                return;
            before = place.DevelopmentAt(Math.Max(0, place.Points(city) - alreadyAdded));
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
