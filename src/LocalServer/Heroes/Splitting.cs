using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// Takes back the cards that were used to promote a hero. The hero returns to the first star, and all other costs of the promotions are lost.
/// </summary>
internal static class Splitting
{
    /// <summary>Value in a break-down request that asks for splitting.</summary>
    public const uint Kind = 1;

    public static CSHeroBreakDownAck Split(Player player, HeroInfo hero)
    {
        var tables = player.Realm.Tables;
        var returning = StarStep.Of(player, hero).Cards(tables.Get<EvolveCostTable>()) - 1;
        Refusal.Unless(returning > 0, ErrorCode.EvolveError);
        while (EvolveEvolveTableCustom.findByTo(tables.Get<EvolveEvolveTable>(), (int)hero.Id) is { } change)
            hero.Id = (uint)change.From;
        hero.StarLevel = 0;
        Recruiting.Relock(player, hero);
        for (var i = 0; i < returning; i++)
            Recruiting.Enlist(player, hero.Id);
        player.Report(new HeroGrown());
        return new CSHeroBreakDownAck { Items = { new AwardItem { Type = (uint)AwardItemType.HERO, Id = hero.Id, Num = (uint)returning } }, Type = Kind };
    }
}
