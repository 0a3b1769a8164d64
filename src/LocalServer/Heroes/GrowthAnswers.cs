using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>Answers requests to promote heroes, to exchange souls for a hero, and to open pages in the book of heroes.</summary>
internal static class GrowthAnswers
{
    /// <summary>Promotes a hero in exchange for other cards of the same hero. With more cards, the hero is promoted several times at once.</summary>
    [Answers(MessageId.ReqEvolveHero)]
    public static EvolveHeroAck Evolve(Player player, ReqEvolveHero request)
    {
        var hero = HeroAnswers.Own(player, request.HeroId);
        var given = request.EatHeroId.Distinct().Select(id => HeroAnswers.Own(player, id)).ToArray();
        var heroClass = Recruiting.Card(player, hero).Class;
        Refusal.Unless(given.All(other => other != hero && Recruiting.Card(player, other).Class == heroClass), ErrorCode.EvolveError);
        Refusal.Unless(!BusyHeroes.Of(player).Overlaps(request.EatHeroId), ErrorCode.HeroIsInTeam);

        var prices = player.Realm.Tables.Get<EvolveCostTable>();
        var cards = given.Sum(other => StarStep.Of(player, other).Cards(prices));
        var start = StarStep.Of(player, hero);
        var reached = start;
        var coin = 0;
        var materials = new Dictionary<uint, uint>();
        while (reached.Next(prices) is { } next && next.Price.NeedCard <= cards)
        {
            cards -= next.Price.NeedCard;
            coin += next.Price.Coin;
            for (var i = 0; i < next.Price.Materials.Length; i++)
                materials[(uint)next.Price.Materials[i]] = materials.GetValueOrDefault((uint)next.Price.Materials[i]) + (uint)next.Price.NumMaterials[i];
            reached = next.Step;
        }
        Refusal.Unless(reached != start, start.Next(prices) == null ? ErrorCode.ExceedUpperLimit : ErrorCode.EvolveErrorHaveNotEnoughCard);
        Refusal.Unless(materials.All(material => material.Value == 0 || Bag.Stack(player, material.Key)?.Num >= material.Value), ErrorCode.ItemNotEnough);
        player.Pay(CurrencyType.COIN, (uint)coin);
        foreach (var (material, number) in materials.Where(material => material.Value > 0))
            Bag.Take(player, Bag.Stack(player, material)!, number);
        foreach (var other in given)
            Recruiting.Dismiss(player, other);
        Rise(player, hero, start, reached);
        player.Report(new HeroGrown());
        player.Did(GoalType.HERO_STAR_UP);
        return new EvolveHeroAck { HeroId = hero.Udid };
    }

    /// <summary>Gives the player a hero in exchange for souls of this hero that the player has collected.</summary>
    [Answers(MessageId.ReqGeneralSoulExchangeHero)]
    public static GeneralSoulExchangeHeroAck Summon(Player player, ReqGeneralSoulExchangeHero request)
    {
        var tables = player.Realm.Tables;
        var row = HeroHeroClassTableCustom.findById(tables.Get<HeroHeroClassTable>(), (int)request.HeroId) ?? throw new Refusal(ErrorCode.NoThisHero);
        var price = HeroGeneralSoulCustom.findByStar(tables.Get<HeroGeneralSoulTable>(), row.Star) ?? throw new Refusal(ErrorCode.NoThisHero);
        var card = tables.Get<HeroHeroTable>().find(card => card.Use && card.Class == row.ID) ?? throw new Refusal(ErrorCode.NoThisHero);
        var souls = player.Get<HeroSouls>().All.Find(request.HeroId);
        Refusal.Unless(souls != null && souls.Num >= price.Number, ErrorCode.ItemNotEnough);
        souls!.Num -= (uint)price.Number;
        Recruiting.Give(player, (uint)card.ID);
        return new GeneralSoulExchangeHeroAck { HeroId = request.HeroId };
    }

    /// <summary>
    /// Unlocks a hero's page in the book of heroes, which gives the player a bonus. The player must have had the hero at least once.
    /// </summary>
    [Answers(MessageId.ReqAtlasHero)]
    public static AtlasHeroAck OpenPage(Player player, ReqAtlasHero request)
    {
        const uint Opened = 1;
        Refusal.Unless(player.Get<HeroBook>().Known.Contains(request.Heroclassid), ErrorCode.NoThisHero);
        player.Get<HeroBook>().Opened.Add(request.Heroclassid);
        player.Report(new HeroGrown());
        return new AtlasHeroAck { Type = Opened, Heroclassid = request.Heroclassid };
    }

    private static void Rise(Player player, HeroInfo hero, StarStep from, StarStep to)
    {
        var forms = player.Realm.Tables.Get<EvolveEvolveTable>();
        for (var i = from.Awakening; i < to.Awakening; i++)
        {
            // An awakening replaces the hero's card. The hero keeps the skills that are already unlocked, but the new card may not offer all skills
            // of the old one. So before the card is replaced, unlock the old card's skills for all promotion levels.
            var highestLevel = player.Realm.Tables.Get<EvolveCostTable>().getHeroMaxStarLevel(Recruiting.Card(player, hero).Star, i);
            hero.StarLevel = (uint)highestLevel;
            Recruiting.Unlock(player, hero);
            hero.Id = (uint)(EvolveEvolveTableCustom.findByFrom(forms, (int)hero.Id)?.To ?? (int)hero.Id);
        }
        hero.StarLevel = (uint)to.Level;
        Recruiting.Unlock(player, hero);
    }
}
