/*
 * Moves currencies, items, heroes and experience into and out of a player's possession. Pay
 * switches on the currency and lowers a balance through Less, which throws a Refusal when too
 * little is held. Awards take two steps: Reckon turns a table row into an Award without changing
 * the player, then Give applies each entry through GiveQuietly and pushes the same Award to the
 * client. Player experience goes on to Gain, which works out the new level and leaves RaiseTo to
 * store and report it.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Skills;
using Hufu.Tables;
using NetMsg;
using AwardItem = NetMsg.AwardItem;

namespace Hufu.LocalServer.Shop;

/// <summary>Takes payments from players and gives them awards. If a player can't pay, the whole request is refused.</summary>
internal static class Treasury
{
    /// <summary>
    /// Players collect seal pieces to recruit a hero. The item id of a hero's seal pieces is this number plus the class id of the hero.
    /// </summary>
    private const uint SealPieces = 10000;

    /// <summary>
    /// Value of Isext that marks the drawn item as lucky; Reckon sets it on one entry at most.
    /// </summary>
    private const uint ExtraEntry = 1;

    /// <summary>Takes a price from the player. Refuses the request if they don't have enough.</summary>
    /// <param name="id">If the price is paid in items, the id of the item. If it is paid from an attribute of the player, the id of the
    /// attribute.</param>
    public static void Pay(this Player player, CurrencyType currency, uint amount, uint id = 0)
    {
        // Each case lowers the balance before it reports a goal, so a refused payment counts
        // towards nothing. The id matters only for USER_ATTR and ITEM.
        var record = player.Record;
        switch (currency)
        {
            case CurrencyType.COIN:
                record.Coin = Less(record.Coin, amount, ErrorCode.NotEnoughNormalMoney);
                player.Did(GoalType.SHOP_COIN_COST, amount);
                break;
            case CurrencyType.GOLD or CurrencyType.BIND_GOLD:
                // Free gold is spent before purchased gold.
                var given = Math.Min(record.Bindgold, amount);
                // With 30 Bindgold, 100 Gold and a price of 50, given is 30, so 20 comes off Gold
                // and Bindgold ends at 0. Gold is checked before Bindgold is lowered, so a refusal
                // here leaves both as they were.
                record.Gold = Less(record.Gold, amount - given, ErrorCode.NotEnoughSpecialMoney);
                record.Bindgold -= given;
                player.Did(GoalType.SHOP_GOLD_COST, amount);
                break;
            case CurrencyType.REPUTATION:
                record.Reputation = Less(record.Reputation, amount, ErrorCode.NotEnoughReputation);
                break;
            case CurrencyType.CONTRIBUTION:
                record.Contribution = Less(record.Contribution, amount, ErrorCode.NotEnoughContribution);
                break;
            // Provisions are held in the record's Stamina field, both here and in GiveQuietly.
            case CurrencyType.PROVISIONS:
                record.Stamina = Less(record.Stamina, amount, ErrorCode.NotEnoughProvisions);
                break;
            case CurrencyType.WOOD:
                record.Wood = Less(record.Wood, amount, ErrorCode.NotEnoughWood);
                break;
            case CurrencyType.STONE:
                record.Stone = Less(record.Stone, amount, ErrorCode.NotEnoughStone);
                break;
            case CurrencyType.IRON:
                record.Iron = Less(record.Iron, amount, ErrorCode.NotEnoughIron);
                break;
            case CurrencyType.EXPLOIT:
                record.Exploit = Less(record.Exploit, amount, ErrorCode.NotEnoughExploit);
                break;
            case CurrencyType.USER_ATTR:
                player.SetAttribute(id, Less(player.ReadAttribute(id), amount, ErrorCode.ResourcesIsNotEnough));
                break;
            case CurrencyType.ITEM:
                // Having no stack of the item is refused here, before Bag.Take is asked for the
                // amount.
                Bag.Take(player, Bag.Stack(player, id) ?? throw new Refusal(ErrorCode.ItemNotEnough), amount);
                break;
            default:
                throw new Refusal(ErrorCode.WrongType);
        }
    }

    public static void PayAll(this Player player, params ReadOnlySpan<(CurrencyType Currency, int Amount)> price)
    {
        // Prices are taken one after another, so when a later one is refused the earlier ones have
        // already been deducted. Callers must let the Refusal pass through instead of catching it
        // and carrying on. No id is passed, so this suits only currencies that need none.
        foreach (var (currency, amount) in price)
            player.Pay(currency, (uint)amount);
    }

    /// <summary>Calculates the contents of an award for a player, including random items.</summary>
    /// <param name="marksLuck">True to let the client show a random item in a special frame, which means that the player was lucky to get the item.
    /// Awards that always contain a random item never get this frame.</param>
    public static Award Reckon(Player player, int awardId, int round = 1, bool marksLuck = false)
    {
        // An unknown award id gives an award with that id and no items, not an error.
        var award = new Award { AwardId = (uint)awardId };
        if (AwardAwardTableCustom.findById(player.Realm.Tables.Get<AwardAwardTable>(), awardId) is not { } row)
            return award;
        // The formulas read the player's level, rank and round from here and can also ask for
        // random numbers. Two calls for the same award may therefore differ, so show and give the
        // same Award object.
        var facts = new RulerFacts(player) { Round = round };
        Add(award, AwardItemType.COIN, 0, row.Coin(facts));
        Add(award, AwardItemType.GOLD, 0, row.Gold(facts));
        Add(award, AwardItemType.EXP, 0, row.Exp(facts));
        Add(award, AwardItemType.EXP_HERO, 0, row.ExpHero(facts));
        Add(award, AwardItemType.CONTRIBUTION, 0, row.Contribution(facts));
        Add(award, AwardItemType.REPUTATION, 0, row.Reputation(facts));
        Add(award, row.Item1Type, row.Item1Id, row.Item1Num);
        Add(award, row.Item2Type, row.Item2Id, row.Item2Num);
        Add(award, row.Item3Type, row.Item3Id, row.Item3Num);
        Add(award, row.Item4Type, row.Item4Id, row.Item4Num);
        // Draw adds at most one item, always at the end. This count is therefore the index of the
        // random item, if there is one: after 3 certain items it is award.Items[3].
        var certain = award.Items.Count;
        // RandomPercent is a fraction, not a number out of 100: 0.25 draws an item in about a
        // quarter of cases, and 1 always tries to draw.
        if (row.RandomGroup != 0 && player.Realm.Chance.NextDouble() < row.RandomPercent)
            Draw(player, award, row.RandomGroup);
        if (marksLuck && row.RandomPercent < 1 && award.Items.Count > certain)
            award.Items[certain].Isext = ExtraEntry;
        return award;
    }

    /// <summary>Gives an award and notifies the client. An empty award is sent too, because the client may be waiting for it.</summary>
    /// <param name="heroes">The heroes who get the hero experience; by default those of the current formation.</param>
    public static void Give(this Player player, Award award, IEnumerable<ulong>? heroes = null)
    {
        foreach (var item in award.Items)
        {
            // The hero ids must be filled in before GiveQuietly runs, because it reads them to
            // find who gains. The range relies on the order of the enum values. Ids are appended
            // to the award itself, so build a fresh Award for each call.
            if ((AwardItemType)item.Type is >= AwardItemType.EXP_HERO and <= AwardItemType.LUCK_HERO)
                item.HeroIds.Add(heroes ?? player.Get<Formations>().Companions);
            player.GiveQuietly(item);
        }
        player.Push(MessageId.GiveAward, new GiveAward { Award = award }, PushTurn.Award);
    }

    public static void Gain(this Player player, uint experience)
    {
        // Exp holds only the progress since the last level, as each level gained subtracts its
        // cost.
        var record = player.Record;
        var levels = player.Realm.Tables.Get<PlayerLevelUpTable>();
        var level = record.Level;
        record.Exp += experience;
        // The cost of a level stands in that level's own row. For example, at level 4 with 250
        // Exp, if level 5 costs 100 and level 6 costs 120, the loop ends at level 6 with 30 left.
        // When no further row exists it stops, and the surplus stays in Exp.
        while (PlayerLevelUpTableCustom.findByLevel(levels, (int)level + 1) is { } next && record.Exp >= next.Exp)
        {
            record.Exp -= (uint)next.Exp;
            level++;
        }

        // Several levels gained at once are reported as one LevelGained event.
        player.RaiseTo(level);
    }

    /// <summary>Raises the player to this level if their own is lower.</summary>
    public static void RaiseTo(this Player player, uint level)
    {
        // The early return also keeps the unsigned subtraction below from wrapping, since level is
        // greater than before when it is reached.
        var before = player.Record.Level;
        if (level <= before)
            return;
        player.Record.Level = level;
        player.Report(new LevelGained(level - before));
    }

    /// <summary>Gives an item without notifying the client of an award.</summary>
    public static void GiveQuietly(this Player player, AwardItem item)
    {
        // Entries for hero experience or hero attributes need their HeroIds filled in by the
        // caller, as Give does; with none, nobody gains.
        var record = player.Record;
        switch ((AwardItemType)item.Type)
        {
            case AwardItemType.HERO:
                for (var i = 0; i < item.Num; i++)
                    Recruiting.Give(player, item.Id);
                break;
            case AwardItemType.ITEM or AwardItemType.PROPERTY_BOOK:
                Bag.Put(player, item.Id, item.Num);
                break;
            case AwardItemType.ACTIVITY_HERO_PATCH:
                Bag.Put(player, SealPieces + item.Id, item.Num);
                break;
            // The distance from STRENGTH_HERO tells Training which attribute grows, 0 for
            // STRENGTH_HERO itself, so these enum values must stay consecutive. Ids of heroes the
            // player doesn't have are skipped.
            case >= AwardItemType.STRENGTH_HERO and <= AwardItemType.LUCK_HERO:
                foreach (var hero in item.HeroIds.Select(player.Heroes.Find).OfType<HeroInfo>())
                    Training.GainWhatFits(player, hero, (AwardItemType)item.Type - AwardItemType.STRENGTH_HERO, item.Num);
                break;
            case AwardItemType.GUILD_MONEY:
                player.AddToAttribute(USER_ATTR.SVR_FOREVER_GUILD_CONTRIBUTE, item.Num);
                break;
            case AwardItemType.EXP:
                player.Gain(item.Num);
                break;
            case AwardItemType.EXP_HERO:
                foreach (var hero in item.HeroIds.Select(player.Heroes.Find).OfType<HeroInfo>())
                    HeroAnswers.Raise(player, hero, item.Num);
                break;
            case AwardItemType.COIN:
                record.Coin += item.Num;
                player.Did(GoalType.COIN_GETS, item.Num);
                break;
            case AwardItemType.GOLD:
                record.Bindgold += item.Num;
                break;
            case AwardItemType.NOT_BIND_GOLD:
                record.Gold += item.Num;
                break;
            // Pay lowers Contribution but not ContributionTotal, so the total keeps counting what
            // has been spent.
            case AwardItemType.CONTRIBUTION:
                record.Contribution += item.Num;
                record.ContributionTotal += item.Num;
                player.Did(GoalType.NUM_CONTRIBUE, item.Num);
                break;
            case AwardItemType.REPUTATION:
                record.Reputation += item.Num;
                break;
            case AwardItemType.FRIENDSHIP:
                player.Get<Friendships>().Add(item.Id, item.Num);
                break;
            case AwardItemType.HERO_PATCH:
                player.Get<SkillPages>().Add(item.Id, item.Num);
                break;
            case AwardItemType.GENERALSOUL:
                player.Get<HeroSouls>().Add(item.Id, item.Num);
                break;
            case AwardItemType.WOOD:
                record.Wood += item.Num;
                break;
            case AwardItemType.STONE:
                record.Stone += item.Num;
                break;
            case AwardItemType.IRON:
                record.Iron += item.Num;
                break;
            case AwardItemType.PROVISIONS:
                record.Stamina += item.Num;
                break;
            case AwardItemType.SOLDIERS:
                record.Soldiers[0] += item.Num;
                break;
            case AwardItemType.EXPLOIT:
                record.Exploit += item.Num;
                player.AddToAttribute(USER_ATTR.CLI_FOREVER_TOTAL_EXPLOIT_KEY, item.Num);
                break;
            case AwardItemType.USER_ATTR:
                player.AddToAttribute(item.Id, item.Num);
                break;
            // An award type without a case fails loudly instead of being dropped. A new type used
            // in the award tables needs a case here.
            default:
                throw new InvalidOperationException($"Nobody knows how to give {(AwardItemType)item.Type}.");
        }
    }

    private static void Draw(Player player, Award award, int group)
    {
        // Picks one drop with a chance in proportion to its Percent, which needn't add up to 100.
        // With weights 20, 30 and 50 and a roll of 0.6, drawn starts at 60, falls to 40, then 10,
        // then below zero, so the third drop is chosen. A weight of 0 is never chosen.
        var drops = AwardGroupTableCustom.findById(player.Realm.Tables.Get<AwardGroupTable>(), group);
        var drawn = player.Realm.Chance.NextDouble() * drops.Sum(drop => drop.Percent);
        foreach (var drop in drops)
        {
            drawn -= drop.Percent;
            if (drawn >= 0)
                continue;
            // The upper bound of Next is exclusive, so 1 is added to make NumMax possible.
            Add(award, drop.Type, drop.ItemID, player.Realm.Chance.Next(drop.NumMin, drop.NumMax + 1));
            return;
        }
    }

    private static void Add(Award award, AwardItemType type, int id, float number)
    {
        // Skips table slots without a type and amounts below 1. Fractions from the formulas are
        // cut off, so 2.9 gives 2 and 0.9 adds no entry.
        if (type != AwardItemType.INVALID && number >= 1)
            award.Items.Add(new AwardItem { Type = (uint)type, Id = (uint)id, Num = (uint)number });
    }

    private static uint Less(uint held, uint amount, ErrorCode refusal)
    {
        // Holding exactly the amount is enough and leaves 0. The check must come before the
        // subtraction, because unsigned numbers would wrap to a huge balance instead of going
        // below zero.
        Refusal.Unless(held >= amount, refusal);
        return held - amount;
    }
}
