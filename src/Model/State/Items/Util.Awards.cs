using Hufu.Engine;
using Hufu.Game.Design;
using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Core;

/// <content>Reads awards from the design tables and creates awards, for pages and for messages.</content>
public static partial class Util
{
    public static AwardAwardData? GetAwardAwardData(int awardId) => AwardAwardTable.Instance.findById(awardId);

    /// <summary>Returns everything that an award can contain, including random items.</summary>
    /// <param name="round">Number of the round, for awards that grow with each round.</param>
    public static List<CommonAwardItem>? GetCommonAwardData(int awardId, int round = 1) =>
        GetAwardAwardData(awardId) is { } row ? [.. SureItems(AwardAmounts.Of(row, round), SlotsOf(row)), .. PossibleItems(row)] : null;

    public static List<CommonAwardItem> GetCommonAwardData(int[] awardIds) => [.. awardIds.SelectMany(id => GetCommonAwardData(id) ?? [])];

    /// <summary>Returns the contents of an award, without random items and without experience for heroes.</summary>
    public static List<CommonAwardItem> sGetCommonAwardData(int awardId)
    {
        if (GetAwardAwardData(awardId) is not { } row)
            return [];
        var slots = SlotsOf(row).Where(static slot => slot.IsFilled);
        var items = SureItems(AwardAmounts.Of(row) with { ExpHero = 0 }, []).Concat(slots.Select(static slot => Item(slot, isCertain: false)));
        return [.. items.Select(static item => item with { IsCertainDrop = false })];
    }

    public static CommonAwardItem sGetCommonAwardInfo(int id, int number, AwardItemType type, bool isCertain) =>
        new() { Id = id, Number = number, Type = type, IsCertainDrop = isCertain };

    /// <summary>
    /// Returns the sum of the awards for all rounds before round <paramref name="stage"/> of the gauntlet (a series of battles). Null if there are
    /// none.
    /// </summary>
    public static List<CommonAwardItem>? CycleBattleAllRoundAward(int difficulty, int stage)
    {
        AwardAwardData? last = null;
        var amounts = default(AwardAmounts);
        var counts = new int[4];
        for (var round = 1; round < stage; round++)
        {
            if (CycleBattleCycleTable.Instance.findByDifficultyAndRound(difficulty, round) is not { } battle
                || GetAwardAwardData(battle.NormalAward) is not { } award)
            {
                return null;
            }

            last = award;
            amounts += AwardAmounts.Of(last, round);
            foreach (var (place, slot) in SlotsOf(last).Index())
                counts[place] += slot.Number;
        }

        if (last == null)
            return null;
        var slots = SlotsOf(last).Select((slot, place) => slot with { Number = counts[place] });
        return [.. SureItems(amounts, slots), .. PossibleItems(last)];
    }

    public static List<CommonAwardItem> GetItemListByList(IEnumerable<LocalPropData> props) =>
    [
        .. props.Select(static prop => new CommonAwardItem
        {
            Id = prop.BasePropData.ID,
            Number = prop.Number,
            Type = AwardItemType.ITEM,
            ItemType = prop.BasePropData.Type,
            IsCertainDrop = true,
        }),
    ];

    /// <summary>Returns the items that an award can contain. Null if the table doesn't contain the award.</summary>
    public static List<ItemPropData>? SCreatAwardAllItems(int awardId)
    {
        if (GetAwardAwardData(awardId) is not { } row)
            return null;
        var sure = SlotsOf(row).Where(static slot => slot.Id != 0).Select(static slot => slot.Id);
        var possible = AwardGroupTable.Instance.findById(row.RandomGroup)
            .Where(static item => item.Type == AwardItemType.ITEM)
            .Select(static item => item.ItemID);
        return [.. sure.Concat(possible).Select(ItemPropTable.Instance.findById).OfType<ItemPropData>()];
    }

    /// <summary>Returns the heroes that an award can contain.</summary>
    public static List<HeroHeroData> sCreatAwardAllHeros(int awardId) => GetAwardAwardData(awardId) is not { } row ? [] :
    [
        .. AwardGroupTable.Instance.findById(row.RandomGroup)
            .Where(static item => item.Type == AwardItemType.HERO)
            .Select(static item => HeroHeroTable.Instance.findById(item.ItemID))
            .OfType<HeroHeroData>(),
    ];

    /// <summary>
    /// Creates an award message from a table row, without the row's random items. Returns null if the table doesn't contain the award.
    /// </summary>
    public static Award? sGenerateAwardFromData(int awardId)
    {
        if (GetAwardAwardData(awardId) is not { } row)
            return null;
        var award = new Award();
        var amounts = AwardAmounts.Of(row);
        fillAwardItem(award.Items, AwardItemType.COIN, 0, Whole(amounts.Coin));
        fillAwardItem(award.Items, AwardItemType.GOLD, 0, Whole(amounts.Gold));
        fillAwardItem(award.Items, AwardItemType.EXP, 0, Whole(amounts.Exp));
        fillAwardItem(award.Items, AwardItemType.EXP_HERO, 0, Whole(amounts.ExpHero));
        fillAwardItem(award.Items, AwardItemType.CONTRIBUTION, 0, Whole(amounts.Contribution));
        fillAwardItem(award.Items, AwardItemType.REPUTATION, 0, Whole(amounts.Reputation));
        foreach (var slot in SlotsOf(row))
            fillAwardItem(award.Items, slot.Type, (uint)slot.Id, (uint)Math.Max(0, slot.Number));
        return award;
    }

    /// <summary>
    /// Adds an entry to an award. If the award already has an entry for the same item, hero or currency, only increases its number.
    /// </summary>
    /// <param name="id">Id of the hero card or item. Ignored for other types.</param>
    public static void fillAwardItem(IList<AwardItem> items, AwardItemType type, uint id, uint number)
    {
        if (number == 0)
            return;
        var hasId = type is AwardItemType.HERO or AwardItemType.ITEM;
        if (items.FirstOrDefault(item => item.Type == (int)type && (!hasId || item.Id == id)) is { } known)
            known.Num += number;
        else
            items.Add(MakeItem(type, hasId ? id : 0, number));
    }

    /// <summary>Creates an award. Elements with the same index in the three arrays belong together. Missing numbers count as 1.</summary>
    public static Award CreateLocalAward(AwardItemType[] types, int[] ids, int[] numbers) => new()
    {
        Items = { types.Select((type, i) => MakeItem(type, (uint)ids.ElementAtOrDefault(i), i < numbers.Length ? (uint)numbers[i] : 1)) },
    };

    public static void PrintAward(Award award) => Log.Info(string.Concat(award.Items.Select(static item =>
    {
        var type = (AwardItemType)item.Type;
        var id = type is AwardItemType.HERO or AwardItemType.ITEM ? $", {item.Id}" : "";
        var heroes = type == AwardItemType.EXP_HERO ? $"({string.Join(',', item.HeroIds)})" : "";
        return $"{type}{id}, {item.Num}{heroes}|";
    })));

    public static AwardItem itemExp(int number) => MakeItem(AwardItemType.EXP, 0, (uint)number);

    public static AwardItem itemExpHero(int number, int[] heroIds)
    {
        var item = MakeItem(AwardItemType.EXP_HERO, 0, (uint)number);
        item.HeroIds.AddRange(heroIds.Select(static id => (ulong)id));
        return item;
    }

    public static AwardItem itemCoin(int number) => MakeItem(AwardItemType.COIN, 0, (uint)number);

    public static AwardItem itemGold(int number) => MakeItem(AwardItemType.GOLD, 0, (uint)number);

    public static AwardItem itemContribution(int number) => MakeItem(AwardItemType.CONTRIBUTION, 0, (uint)number);

    public static AwardItem itemReputation(int number) => MakeItem(AwardItemType.REPUTATION, 0, (uint)number);

    public static AwardItem itemHero(int id, int number) => MakeItem(AwardItemType.HERO, (uint)id, (uint)number);

    public static AwardItem itemProp(int id, int number) => MakeItem(AwardItemType.ITEM, (uint)id, (uint)number);

    /// <summary>Parses a text like "1;5|2;10". It contains pairs of a key and a number.</summary>
    public static Dictionary<int, int> ParseActivityAward(string text) =>
        text.Split('|').Select(static part => Integers(part, ';')).ToDictionary(static pair => pair[0], static pair => pair[1]);

    public static List<string> GetAdvAward(string text) => [.. text.Split('|')];

    private static AwardItem MakeItem(AwardItemType type, uint id, uint number) => new() { Type = (uint)type, Id = id, Num = number };

    private static uint Whole(float amount) => (uint)Math.Max(0, amount);

    private static IEnumerable<CommonAwardItem> SureItems(AwardAmounts amounts, IEnumerable<AwardSlot> slots)
    {
        (AwardItemType Type, float Amount)[] sums =
        [
            (AwardItemType.GOLD, amounts.Gold), (AwardItemType.COIN, amounts.Coin), (AwardItemType.EXP, amounts.Exp),
            (AwardItemType.EXP_HERO, amounts.ExpHero), (AwardItemType.REPUTATION, amounts.Reputation),
            (AwardItemType.CONTRIBUTION, amounts.Contribution),
        ];
        return sums.Where(static sum => sum.Amount > 0).Select(static sum => sGetCommonAwardInfo(0, (int)sum.Amount, sum.Type, isCertain: true))
            .Concat(slots.Where(static slot => slot.Id != 0).Select(static slot => Item(slot, isCertain: true)));
    }

    private static CommonAwardItem Item(AwardSlot slot, bool isCertain) => sGetCommonAwardInfo(slot.Id, slot.Number, slot.Type, isCertain);

    private static IEnumerable<CommonAwardItem> PossibleItems(AwardAwardData row) =>
        AwardGroupTable.Instance.findById(row.RandomGroup).Select(static item =>
            new CommonAwardItem { Id = item.ItemID, Number = item.NumMin, MaxNumber = item.NumMax, Type = item.Type });

    public static AwardSlot[] SlotsOf(AwardAwardData row) =>
    [
        new(row.Item1Type, row.Item1Id, row.Item1Num), new(row.Item2Type, row.Item2Id, row.Item2Num),
        new(row.Item3Type, row.Item3Id, row.Item3Num), new(row.Item4Type, row.Item4Id, row.Item4Num),
    ];

    /// <summary>One part of an award, for example an item or an amount of coins.</summary>
    public sealed record CommonAwardItem
    {
        /// <summary>Id of the hero card or item; 0 for types without ids, like coins.</summary>
        public int Id { get; init; }

        /// <summary>The amount. If the amount is random, this is the minimum.</summary>
        public int Number { get; init; }

        /// <summary>The maximum if the amount is random, otherwise 0.</summary>
        public int MaxNumber { get; init; }

        public AwardItemType Type { get; init; }

        public ItemType ItemType { get; init; }

        public bool IsCertainDrop { get; init; }
    }

    public readonly record struct AwardSlot(AwardItemType Type, int Id, int Number)
    {
        public bool IsFilled => Type != AwardItemType.INVALID && (Id != 0 || Number != 0);
    }

    /// <summary>The amounts of an award, such as coins and experience. Items and heroes aren't included.</summary>
    public readonly record struct AwardAmounts(float Gold, float Coin, float Exp, float ExpHero, float Reputation, float Contribution)
    {
        public static AwardAmounts Of(AwardAwardData row, int round = 1)
        {
            var x = new AwardExpressionData { Round = round };
            return new AwardAmounts(row.Gold(x), row.Coin(x), row.Exp(x), row.ExpHero(x), row.Reputation(x), row.Contribution(x));
        }

        public static AwardAmounts operator +(AwardAmounts a, AwardAmounts b) => new(
            a.Gold + b.Gold, a.Coin + b.Coin, a.Exp + b.Exp, a.ExpHero + b.ExpHero, a.Reputation + b.Reputation, a.Contribution + b.Contribution);
    }
}
