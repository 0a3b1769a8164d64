/*
 * Counts the cities of each country and feeds the totals to a wrapping list. Opening starts it
 * from the top; a city change while it is open recounts without that reset.
 */
using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Maps;

/// <summary>Lists the countries with the number of their cities.</summary>
public sealed class WorldMapForceList : MapSideList
{
    public UIBetterWrapContent CityWrapContent;

    protected override void Begin() => InitUI(reset: true);

    protected override void Follow(Following on) => on.Hear(WorldData.Instance.OnCityChanged, () =>
    {
        if (IsShowed)
            InitUI(reset: false);
    });

    private void InitUI(bool reset)
    {
        var forces = WorldData.Instance.Cities.Values.CountBy(static city => city.Force).ToList();
        CityWrapContent.onUpdateItem = item =>
        {
            // The wrapping list can ask for an index past the last country; such items are left as
            // they are.
            if (item.actualIndex < forces.Count)
                item.trans.Get<CityListForce>()!.InitForceData(forces[item.actualIndex].Key, forces[item.actualIndex].Value, IsMoveToCity);
        };
        CityWrapContent.Show(forces.Count, fromStart: reset);
    }
}
