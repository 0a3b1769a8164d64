using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Recruiting;

/// <summary>A hero for hire: one who lives in the city, or a wandering hero from the hero shop.</summary>
/// <param name="Hero">Id of the hero.</param>
/// <param name="Resident">Table row of a hero who lives in the city; null for a wandering hero.</param>
/// <param name="ShopGoodPos">Index of a wandering hero among the shop's goods.</param>
public sealed record TavernOffer(int Hero, CurrencyType PriceType, int Price, RecruitRecruitData? Resident, int ShopGoodPos = -1)
{
    private const int MostOffers = 8;
    private const int MostResidents = 3;

    /// <summary>Offers with an id above this number only appear in the city of the player's camp.</summary>
    private const int LastIdOutsideCamp = 10000;

    public static LocalShopData? Shop => Player.ShopDataGet(Const.Shops.SHOP_HERO);

    public bool IsRecruited =>
        Resident != null ? Player.GetRecruitStatusById(Resident.ID) : Shop?.GoodsList.ElementAtOrDefault(ShopGoodPos) is { BuyTimes: > 0 };

    public bool IsAffordable => Player.Contribution >= (Resident?.Contribution ?? 0) && Util.sHasEnoughMoney(PriceType, Price);

    /// <summary>Returns the heroes for hire in the player's current city.</summary>
    public static List<TavernOffer> Here()
    {
        var residents = Residents().Select(static row => new TavernOffer(row.Hero, row.PriceType, row.Price, row));
        var wanderers = (Shop?.GoodsList ?? []).Select(static (goods, place) => new TavernOffer(goods.HeroID, goods.CurrencyType, goods.Price, null, place));
        return [.. residents.Concat(wanderers).Take(MostOffers)];
    }

    /// <summary>
    /// Returns up to three heroes of the city. The player hasn't hired them yet and has enough contribution points for them. If there are no such
    /// heroes, returns one other hero of the city.
    /// </summary>
    private static IEnumerable<RecruitRecruitData> Residents()
    {
        var rows = RecruitRecruitTable.Instance.findByCity(Player.CurrentCityId)
            .FindAll(static row => row.ID <= LastIdOutsideCamp || Player.CurrentCityId == Player.CampCityId);
        var waiting = rows.FindAll(static row => !Player.GetRecruitStatusById(row.ID));
        var willing = waiting.FindAll(static row => Player.Contribution >= row.Contribution);
        return willing.Count > 0 ? willing.Take(MostResidents) : waiting.OrderBy(static row => row.Price).Concat(rows).Take(1);
    }
}
