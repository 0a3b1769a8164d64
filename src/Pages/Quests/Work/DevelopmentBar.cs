using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Quests;

/// <summary>How far the city has come in what a work raises, with what that work adds.</summary>
public sealed class DevelopmentBar : Component
{
    public GainBar Bar;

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
            var level = (row ?? levels.row(levels.NumRows - 1)).Level;
            top = row?.Exp[1] ?? points;
            Bar.Title.Text = Util._T(place.Gain) + (level > 0 ? string.Format(Util._T(levelKey), level) : "");

            // The bar counts all levels: the figure that the desk shows stands beside it.
            if (row != null && place.CountsWithinLevel)
                Bar.Title.Text += Util.Fill("LOC_UI_CITY_WORK_ALL_LEVELS", points - row.Exp[0], top - row.Exp[0]);
            Bar.Node.Active = true;
            Add(added);
        }, isReq: true);
    }

    public void Add(int gain) => Bar.Show(points, added = gain, top);
}
