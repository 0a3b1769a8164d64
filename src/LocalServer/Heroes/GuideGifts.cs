using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Shop;
using Hufu.Tables;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// Gives new players items and heroes during the tutorial. Before the lesson in which the player visits a hero, the player gets gifts for this hero.
/// Before the lesson in which the player recruits the hero, the player gets the souls that the hero costs. After certain other lessons, a hero joins
/// the player for free.
/// </summary>
internal static class GuideGifts
{
    private const uint Presents = 2;

    /// <summary>The lessons after which a hero joins the player.</summary>
    private static readonly (string Lesson, ActivityParameter HeroParameter)[] joining =
    [
        ("TutorialGoals", ActivityParameter.NEWGUID_GET_EXHERO),
        ("TutorialBornCityN2", ActivityParameter.NEWGUID_GET_EXHERO),
        ("TutorialDuelHero", ActivityParameter.NEWGUID_TYPE2_GET_VS_BATTLE_HERO),
    ];

    /// <summary>Returns the hero that the player visits during the tutorial, or null if there is none.</summary>
    public static HeroHeroClassData? VisitHero(Player player)
    {
        var tables = player.Realm.Tables;
        var offer = tables.Get<RecruitRecruitTable>().find(offer => offer.CityOnly && offer.City == player.Record.CampCityId);
        var card = offer == null ? null : HeroHeroTableCustom.findById(tables.Get<HeroHeroTable>(), offer.Hero);
        return card == null ? null : HeroHeroClassTableCustom.findById(tables.Get<HeroHeroClassTable>(), card.Class);
    }

    /// <summary>Returns whether the player will still get this hero during the tutorial.</summary>
    public static bool Promises(Player player, int heroClass) =>
        (GuideRows.IsAhead(player, "TutorialWinHero") && VisitHero(player)?.ID == heroClass)
        || joining.Any(gift => CardOf(player, gift.HeroParameter)?.Class == heroClass && GuideRows.IsAhead(player, gift.Lesson));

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
        foreach (var gift in joining.Where(gift => done.Is(gift.Lesson)))
        {
            if (HeroOf(player, gift.HeroParameter) is { } hero)
                Recruiting.Give(player, hero);
        }

        if (done is { IsSkipped: true } && done.Is("TutorialWinHero") && VisitHero(player) is { } won)
            GrowthAnswers.Summon(player, new NetMsg.ReqGeneralSoulExchangeHero { HeroId = (uint)won.ID });
    }

    private static HeroHeroData? CardOf(Player player, ActivityParameter which) =>
        HeroOf(player, which) is { } hero ? HeroHeroTableCustom.findById(player.Realm.Tables.Get<HeroHeroTable>(), (int)hero) : null;

    /// <summary>
    /// Looks up a parameter in the design tables and returns the hero id that it contains. Null if there is none. The value of the parameter is
    /// either just the id, such as "2001", or an amount and the id, such as "1;2001".
    /// </summary>
    private static uint? HeroOf(Player player, ActivityParameter which)
    {
        var value = player.Realm.Tables.Get<ParameterActivityTable>().findByName(which)?.Value.Split(';')[^1];
        return uint.TryParse(value, CultureInfo.InvariantCulture, out var hero) ? hero : null;
    }
}
