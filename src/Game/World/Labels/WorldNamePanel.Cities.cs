using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <content>The names of cities with their status icons and visitors. Names of nearer cities are drawn on top.</content>
public sealed partial class WorldNamePanel
{
    /// <summary>Height of a city's name above the ground.</summary>
    private const float CityHeight = 64;

    /// <summary>The map marks weak cities of neighboring countries as targets. Cities of this level and above are never marked.</summary>
    private const int SafeLevel = 5;

    public WorldCityNamePanelName CityNameTemplate;

    private readonly Dictionary<int, WorldCityNamePanelName> cityNames = [];

    /// <summary>Creates the names of all cities. A click on one calls <paramref name="onClick"/> with the city's id.</summary>
    public void InitAllCityNames(Action<int> onClick)
    {
        var panel = CityNameTemplate.Node.Get<Panel>()!;
        var cities = WorldCityCityTable.Instance.filter(static _ => true).Select(static row => (Row: row, WorldManager.Instance!.GetCity(row.ID)?.Node)).Where(static city => city.Node != null);
        foreach (var (row, city) in cities.OrderByDescending(static city => city.Node!.Position.Z))
        {
            var name = LabelOf(cityNames, row.ID, CityNameTemplate, city!, CityHeight);
            name.Node.Name = $"CityName{row.ID}";
            Events.Of(name.Node).Click.Set(() => onClick(row.ID));
            Events.Of(name.WorldWarTip).Click.Set(() => ShowWar(row.ID));
            Events.Of(name.SiegeActStage).Click.Set(OnClickSiegeIcon);
            name.ShowCity(row);

            // The loop runs from far to near, so the next name is drawn on top.
            panel.Depth++;
        }

        Listen();
    }

    /// <summary>Updates owner, level and icons of all cities.</summary>
    public void UpdateCityForces()
    {
        foreach (var (id, name) in cityNames)
        {
            if (World.Cities.TryGetValue(id, out var city))
                name.ShowState(city, id == Player.CampCityId, IsTarget(city));
        }
    }

    public static void RefreshCityState() => NetHelper.send(MessageId.ReqAllCityForces);

    /// <summary>Requests the data of all cities. When the reply arrives, each city's name shows which heroes the player can visit there.</summary>
    public void UpdateAllCityVisitHero() => NetHelper.reqCityInfo(cityNames.Keys);

    public void UpdateHeroStateByCityId(int cityId)
    {
        if (World.Cities.TryGetValue(cityId, out var city))
            ShowVisitors(city);
    }

    /// <summary>Returns whether to mark a city as a target: a low-level city of another country, next to a city of the player's country.</summary>
    private static bool IsTarget(LocalCityData city) => Player.ForceId != 0 && city.Force != Player.ForceId && city.Level < SafeLevel && World.BordersOnOwn(city);

    /// <summary>
    /// Opens the page of the war over a city, if the player's country takes part in it. Before the war begins, the page shows the preparation.
    /// </summary>
    private static void ShowWar(int city)
    {
        if (World.WarOver(city) is { HasPlayerForce: true } war)
            MenuHelper.AskForWorldWarPage(war.UID);
    }

    private void ShowVisitors(LocalCityData city) => cityNames.GetValueOrDefault(city.BaseCityData?.ID ?? 0)?.ShowVisitors(city);

    private void UpdateCityWorldWarTip()
    {
        foreach (var (id, name) in cityNames)
            name.WorldWarTip.Active = World.WarOver(id) != null;
    }

    /// <summary>Marks the cities where a governance task waits for the player.</summary>
    private void setIsHaveAdvEvent()
    {
        foreach (var (id, name) in cityNames)
        {
            var adventure = WaitingForGovernor(id);
            if (name.AdvEffect.Active == (adventure != null))
                continue;
            name.AdvEffect.Active = adventure != null;
            LetGovern(name.AdvEffect, id);
        }
    }

    private static void LetGovern(Node mark, int city) => Events.Of(mark).Click.Set(() =>
    {
        if (WaitingForGovernor(city) is { } adventure)
            Player.AdvDataNew.AdvEventDealWith(adventure, isDialogEnd: false);
    });

    private static AdvantureDataNew.EventData? WaitingForGovernor(int city)
    {
        foreach (var giver in Player.AdvDataNew.Events)
        {
            foreach (var adventure in giver.Events)
            {
                if (adventure is { BaseData.SubType: NewAdvEventSubType.DISPATCH_GOVER_CITIES, Status: NewAdvEventState.OCCURS } && adventure.CityId == city)
                    return adventure;
            }
        }

        return null;
    }
}
