using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Maps;

/// <summary>A city in the list of cities. It unfolds to show the heroes who live there.</summary>
public sealed class WorldMapCityListItem : Component
{
    public CityListCity Row;

    /// <summary>Arrow that shows whether the entry is unfolded.</summary>
    public Node Sel;

    public Node DetailPanel;
    public Node NoHeroPanel;
    public Node HaveHeroPanel;
    public Grid Grid;
    public WorldMapCityListItemChild Child;

    private List<WorldMapCityListItemChild>? heroes;

    /// <summary>Called when the height of the entry has changed.</summary>
    public Action? Resized { get; set; }

    public void InitCityData(int id, LocalCityData city, bool isMoveToCity)
    {
        Row.InitCityData(id, city, isMoveToCity);
        ShowOrHide(false);
    }

    public void ShowOrHide(bool isShow)
    {
        Row.ShowOrHide(isShow);
        MapSideList.Turn(Sel, isShow);
        DetailPanel.Active = isShow;
        NoHeroPanel.Active = true;
        HaveHeroPanel.Active = false;
        Resized?.Invoke();
        if (isShow)
            WorldData.Instance.GetCity(Row.CityId, ShowHeroes, isReq: true);
    }

    /// <summary>
    /// Receives the data of a city and shows its heroes. Does nothing if the entry has been folded in the meantime or now shows another city.
    /// </summary>
    private void ShowHeroes(LocalCityData city)
    {
        if (IsDestroyed || !DetailPanel.Active || city.BaseCityData?.ID != Row.CityId)
            return;
        var classes = city.Heroes.FindAll(static heroClass => HeroHeroTable.Instance.findByClass(heroClass) is { Use: true });
        NoHeroPanel.Active = classes.Count == 0;
        HaveHeroPanel.Active = classes.Count > 0;
        (heroes ??= []).ShowCopies(classes, Child, Grid, static (row, heroClass) => row.Show(heroClass));
        Resized?.Invoke();
    }
}
