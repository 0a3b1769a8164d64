using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>What a newcomer reads about a city before he settles there.</summary>
public sealed class ChooseBornCityMapCityInfo : Component
{
    /// <summary>Behind the panel: a tap closes it.</summary>
    public Node PageCollider;

    /// <summary>Who would ride with him: only this lord has them.</summary>
    public ChooseFirstHeroHero[] Heroes;

    /// <summary>Says what they are there for, and then what the tapped one says.</summary>
    public Label HeroWords;

    public CityRecord CityInfo;
    public Button ConfirmButton;

    public int CityId { get; private set; }

    /// <param name="force">Whose city it is.</param>
    public void Show(int force, WorldCityCityData row)
    {
        CityId = row.ID;
        CityInfo.initCityInfo(row);
        ShowHeroes(force);
        MenuHelper.ShowWaiting();
        WorldData.Instance.GetCity(row.ID, UpdateCityInfo, isReq: true);
    }

    private void ShowHeroes(int force)
    {
        var offer = TutorialChooseFirstHeroTable.Instance.findByForce(force);
        var offered = offer?.Heroes ?? [];
        HeroWords.Text = Util._T("LOC_GUIDE_BORN_HEROES");
        foreach (var (place, card) in Heroes.Index())
        {
            card.Node.Active = place < offered.Length;
            if (place >= offered.Length)
                continue;
            card.Init(offered[place], place);
            Events.Of(card).Click.Set(() => Introduce(card.HeroData, offer!.HeroLines.ElementAtOrDefault(place) ?? ""));
        }

        // Nobody else can recruit these so easily.
        if (FeastPoolTable.Instance.findByTypeAFId(FeastFreeConditionType.FORCE, force) is { } pool)
            CityInfo.Description += "\n" + Util.Fill("LOC_GUIDE_BORN_OFFER", Util._T($"LOC_FEAST_POOL_{pool.ID}"));
    }

    private void Introduce(LocalHeroData hero, string line)
    {
        HeroWords.Text = Util.Fill("LOC_GUIDE_BORN_HERO", HeroTexts.Name(hero), Util._T(line));
        HeroUISounds.Play(hero.BaseHeroData.Class, "APPEARANCE", is3D: false);
    }

    private void UpdateCityInfo(LocalCityData city)
    {
        if (IsDestroyed || city.BaseCityData?.ID != CityId)
            return;
        MenuHelper.HideWaiting();
        CityInfo.UpdateCityInfo(city);
    }
}
