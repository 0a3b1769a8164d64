using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// Undoes all promotions and awakenings of a hero. The player gets back the cards that were used for them. All other costs, such as money, are lost.
/// </summary>
internal static class Splitting
{
    /// <summary>The <c>Type</c> of a <c>CSHeroBreakDownReq</c> that asks to undo a hero's promotions.</summary>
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
