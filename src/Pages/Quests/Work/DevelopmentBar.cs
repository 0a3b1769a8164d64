using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.World;

namespace Hufu.Pages.Quests;

/// <summary>How far the city comes in what a work raises, with what that work adds. It counts as the building's desk does.</summary>
public sealed class DevelopmentBar : Component
{
    private const int Unknown = -1;

    public GainBar Bar;

    private Workplace? workplace;
    private string levelWords = "";
    private int level;
    private int points;
    private int added;

    /// <param name="alreadyAdded">What the city's record holds of the work by now.</param>
    /// <param name="levelKey">The words for a level.</param>
    internal void Show(Workplace place, int alreadyAdded, string levelKey)
    {
        Bar.Node.Active = false;
        workplace = null;
        WorldData.Instance.GetCity(Player.CurrentCityId, city =>
        {
            if (IsDestroyed)
                return;
            workplace = place;
            levelWords = Util._T(levelKey);
            level = Unknown;
            points = Math.Max(0, place.Points(city) - alreadyAdded);
            Bar.Node.Active = true;
            Add(added);
        }, isReq: true);
    }

    /// <summary>A gain that leads into the next level is counted from the beginning of that one.</summary>
    public void Add(int gain)
    {
        added = gain;
        if (workplace == null)
            return;
        var reached = workplace.DevelopmentOf(points + gain);
        Bar.Show(reached.Points - gain, gain, reached.Total);
        if (level == reached.Level)
            return;
        level = reached.Level;
        Bar.Title.Text = Util._T(workplace.Gain) + (level > 0 ? string.Format(levelWords, level) : "");
    }
}
