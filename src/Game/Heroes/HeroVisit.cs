using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>Offers the journey to the city where a hero class can be met.</summary>
public static class HeroVisit
{
    /// <param name="pages">They are closed when the player sets out.</param>
    public static void Offer(int heroClass, params string[] pages)
    {
        if (WorldData.Instance.GetHeroClass(heroClass) is not { BaseHeroData.ID: > 0 } person)
            return;
        var name = $"[57A631]{Util._T(person.BaseHeroData.Name1)}[-]";
        if (person.CityID == Player.CurrentCityId)
        {
            MenuHelper.ShowMessageBoxPage(Util.Fill("LOC_UI_HERO_INFO_VISIT_ERROR", name));
            return;
        }

        if (WorldCityCityTable.Instance.findById(person.CityID) is not { } city)
            return;
        var question = Util.Fill("LOC_UI_HERO_INFO_VISIT_CONFIRM", Util._T(city.LocName), name);
        if (Util.GetHeroCdTime(heroClass) > 0)
            question += $"\r\n[FF0000]{Util._T("LOC_UI_HERO_STATE_DESC")}{Util._T("LOC_UI_WORLD_MAP_LIST_ITEM_CAN_NOT_VISIT")}[-]";
        MenuHelper.Confirm(question, () =>
        {
            foreach (var page in pages)
                MenuManager.Instance.hidePage(page);
            Util.GotoCity(person.CityID);
        });
    }
}
