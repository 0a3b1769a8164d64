using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Activities;
using Hufu.LocalServer.Shop;
using Hufu.Tables;

namespace Hufu.LocalServer.Heroes;

/// <summary>What the guide gives so that a new ruler can win his first friends: a present and souls for the hero he visits, and heroes who join by themselves.</summary>
internal static class GuideGifts
{
    private const uint Presents = 2;

    /// <summary>The hero whom the guide visits: one who serves only in the ruler's own city.</summary>
    public static HeroHeroClassData? VisitHero(Player player)
    {
        var tables = player.Realm.Tables;
        var offer = tables.Get<RecruitRecruitTable>().find(offer => offer.CityOnly && offer.City == player.Record.CampCityId);
        var card = offer == null ? null : HeroHeroTableCustom.findById(tables.Get<HeroHeroTable>(), offer.Hero);
        return card == null ? null : HeroHeroClassTableCustom.findById(tables.Get<HeroHeroClassTable>(), card.Class);
    }

    [Hears]
    private static void Prepare(Player player, GuideRowAhead ahead)
    {
        var book = player.Get<GuideBook>();
        var tables = player.Realm.Tables;
        if (ahead.Is("TutorialVisitHero") && book.Owes("present"))
            Bag.Put(player, (uint)tables.Get<ItemPropTable>().findByType(ItemType.ITEM_GIFT)[0].ID, Presents);
        if (ahead.Is("TutorialWinHero") && VisitHero(player) is { } host && book.Owes("souls"))
            player.Get<HeroSouls>().Add((uint)host.ID, (uint)HeroGeneralSoulCustom.findByStar(tables.Get<HeroGeneralSoulTable>(), host.Star)!.Number);
    }

    [Hears]
    private static void Join(Player player, GuideRowDone done)
    {
        var tables = player.Realm.Tables;
        if (done.Is("TutorialGoals") || done.Is("TutorialBornCityN2"))
            Give(ActivityParameter.NEWGUID_GET_EXHERO);
        else if (done.Is("TutorialDuelHero"))
            Give(ActivityParameter.NEWGUID_TYPE2_GET_VS_BATTLE_HERO);
        else if (done is { IsSkipped: true } && done.Is("TutorialWinHero") && VisitHero(player) is { } won)
            GrowthAnswers.Summon(player, new NetMsg.ReqGeneralSoulExchangeHero { HeroId = (uint)won.ID });

        // The last number is the hero; before it may stand how many.
        void Give(ActivityParameter which)
        {
            var value = tables.Get<ParameterActivityTable>().findByName(which)?.Value.Split(';')[^1];
            if (uint.TryParse(value, CultureInfo.InvariantCulture, out var hero))
                Recruiting.Give(player, hero);
        }
    }
}
