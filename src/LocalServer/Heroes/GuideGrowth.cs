using Hufu.LocalServer.Account;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Teams;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>Gives new players what they need for the tutorial's lessons about heroes, for example a free hero draw, books or more heroes.</summary>
internal static class GuideGrowth
{
    private const uint Books = 5;
    private const int WholeLineUp = 4;
    private const int Couple = 2;

    /// <summary>
    /// Level that the player's first hero needs for the tutorial's lesson about stars. If the hero's level is lower, the hero is raised to this level
    /// before the lesson.
    /// </summary>
    private const uint LevelForStar = 2;

    [Hears]
    private static void Prepare(Player player, GuideRowAhead ahead)
    {
        var book = player.Get<GuideBook>();
        if (ahead.Is("TutorialFeast") && book.Owes("feast"))
        {
            player.Get<FreeDraws>().ByPool.Clear();
        }
        else if (ahead.Is("TutorialStarUp") && First(player) is { } first && book.Owes("star"))
        {
            PayForStar(player, first);
        }
        else if (ahead.Is("TutorialHeroBooks") && book.Owes("books"))
        {
            Bag.Put(player, (uint)player.Realm.Tables.Get<ItemPropTable>().findByType(ItemType.ITEM_BOOK_EXP).MinBy(item => item.Star)!.ID, Books);
        }
        else if (ahead.Is("TutorialBanquet") && book.Owes("banquet"))
        {
            PrepareBanquet(player);

            // Send the new list of banquets only if the player is already in the game. A player who is just entering the game gets all data anyway.
            if (!ahead.IsResumed)
                player.Push(MessageId.ReqBanquetInfo, BanquetAnswers.Feasts(player));
        }
        else if (ahead.Is("TutorialTeamMove"))
        {
            GiveHeroesUpTo(player, WholeLineUp);
        }
        else if (ahead.Is("TutorialTeam"))
        {
            GiveHeroesUpTo(player, Couple);
            SetFirstTeam(player, heroCount: 0);
        }

        if (ahead.Is("TutorialResourcePoint") && player.Get<MarchingTeams>().All[0].HeroId.All(static id => id == 0))
            SetFirstTeam(player, heroCount: Couple);
        if (!ahead.IsResumed)
            return;
        if (GuideRows.IsBehind(player, "TutorialStarUp") && First(player) is { StarLevel: 0 } lagging && book.Owes("risen"))
            Raise(player, lagging);
        if (GuideRows.IsBehind(player, "TutorialTeam") && player.Get<MarchingTeams>().All[0].HeroId.All(static id => id == 0))
            SetFirstTeam(player, heroCount: Couple);
    }

    private static void SetFirstTeam(Player player, int heroCount)
    {
        // The team's old soldiers return to the reserve.
        player.Record.Soldiers[0] += new Troop(player, 0).Soldiers;
        var heroes = player.Heroes.DistinctBy(hero => Recruiting.Card(player, hero).Class).Take(heroCount).Select(static hero => hero.Udid);
        TeamAnswers.Fill(player, 0, heroes.Concat(new ulong[Player.TeamSize]).Take(Player.TeamSize));
    }

    private static void Raise(Player player, HeroInfo hero)
    {
        hero.StarLevel = 1;
        if (player.Heroes.FirstOrDefault(other => other.Id == hero.Id && other != hero) is { } eaten)
            Recruiting.Dismiss(player, eaten);
    }

    private static HeroInfo? First(Player player) => player.Heroes.FirstOrDefault(hero => hero.Id == player.Record.SelectHero) ?? player.Heroes.FirstOrDefault();

    private static void PayForStar(Player player, HeroInfo hero)
    {
        hero.Level = Math.Max(hero.Level, LevelForStar);
        player.Record.SelectHero = hero.Id;
        if (StarStep.Of(player, hero).Next(player.Realm.Tables.Get<EvolveCostTable>()) is not { Price: var price })
            return;
        player.Record.Coin += (uint)price.Coin;
        foreach (var (material, number) in price.Materials.Zip(price.NumMaterials).Where(static good => good.Second > 0))
            Bag.Put(player, (uint)material, (uint)number);
        for (var card = 0; card < price.NeedCard; card++)
            Recruiting.Give(player, hero.Id);
    }

    private static void PrepareBanquet(Player player)
    {
        var tables = player.Realm.Tables;
        Bag.Put(player, (uint)tables.Get<ItemPropTable>().findByType(ItemType.ITEM_BANQUET_WINE)[0].ID, 1);
        if (BanquetAnswers.Feasts(player).Info.Count == 0)
            BanquetAnswers.Open(player, tables.Get<BanquetBanquetTable>().row(0).ID);
    }

    /// <summary>Gives the player new heroes until they have this many different heroes.</summary>
    private static void GiveHeroesUpTo(Player player, int total)
    {
        var classes = player.Heroes.Select(hero => Recruiting.Card(player, hero).Class).ToHashSet();
        var cards = player.Realm.Tables.Get<HeroHeroTable>().filter(card => card.Star == 3 && card.Class != 0).DistinctBy(card => card.Class);
        foreach (var card in cards.Where(card => !classes.Contains(card.Class)).Take(Math.Max(0, total - classes.Count)).ToArray())
            Recruiting.Give(player, (uint)card.ID);
    }
}
