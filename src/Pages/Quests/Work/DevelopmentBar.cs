using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.World;

namespace Hufu.Pages.Quests;

/// <summary>Shows the city value that the heroes increase by their work, and the amount they add to it.</summary>
public sealed class DevelopmentBar : Component
{
    public GainBar Bar;

    private string heading = "";
    private Development before;
    private bool isTowardsLevel;
    private int added;

    /// <summary>Shows the city value before the heroes' work. <see cref="Add"/> then adds what they gain.</summary>
    /// <param name="alreadyAdded">The part of the gain that the city's data already includes. It is subtracted to get the value before the
    /// work.</param>
    /// <param name="levelKey">Text key for the level.</param>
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
