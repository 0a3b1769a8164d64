using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>What the tables tell about a thing: what it is, and in which ways it can be had.</summary>
public static class ItemSources
{
    /// <summary>All heroes share one row of the sources, and so does all their experience.</summary>
    private const int AnyHero = 188;
    private const int HeroExperience = 15;

    /// <summary>The row for those of a kind that have none of their own. Resources have no such row: 0 is their grain.</summary>
    private const int AllOfAKind = 0;

    /// <summary>The row of a currency, a resource or a counter; null for items and heroes.</summary>
    public static SourceSourceData? RowOf(AwardItemType type, int id, SourceItemType kindOfCounter = SourceItemType.USER_ATTR)
    {
        var (source, wanted) = type switch
        {
            AwardItemType.COIN => (SourceItemType.NORMAL_MONEY, (int?)null),
            AwardItemType.GOLD => (SourceItemType.SPECIALLY_MONEY, null),
            AwardItemType.EXP => (SourceItemType.EXP, null),
            AwardItemType.EXP_HERO => (SourceItemType.EXP_HERO, HeroExperience),
            AwardItemType.CONTRIBUTION => (SourceItemType.CONTRIBUTION, null),
            AwardItemType.REPUTATION => (SourceItemType.POPULARITY, null),
            AwardItemType.EXPLOIT => (SourceItemType.WARWORK, null),
            AwardItemType.SOLDIERS => (SourceItemType.SOLDIERS, null),
            AwardItemType.PROVISIONS => (SourceItemType.RESOURCE, Const.ConsumeResourceTypeId.PROVISIONS),
            AwardItemType.WOOD => (SourceItemType.RESOURCE, Const.ConsumeResourceTypeId.WOOD),
            AwardItemType.STONE => (SourceItemType.RESOURCE, Const.ConsumeResourceTypeId.STONE),
            AwardItemType.IRON => (SourceItemType.RESOURCE, Const.ConsumeResourceTypeId.IRON),
            AwardItemType.USER_ATTR => (kindOfCounter, id),
            _ => (SourceItemType.INVALID, null),
        };
        return source == SourceItemType.INVALID ? null : SourceSourceTable.Instance.find(row => row.Type == source && (wanted == null || row.ID == wanted));
    }

    public static string GetCommonItemDesc(AwardItemType type, int Id, SourceItemType kindOfCounter = SourceItemType.USER_ATTR) =>
        RowOf(type, Id, kindOfCounter) is { } row ? Util._T(row.Desc) : "";

    /// <summary>A skill book tells what its skill does.</summary>
    public static string DescriptionOf(ItemPropData item) =>
        item.Type == ItemType.ITEM_BOOK_SKILL && HeroSkillSkillTable.Instance.findById(item.ExtraID) is { } skill
            ? LocalHeroSkillData.RenderDesc(skill.Desc, 1)
            : Util._T(item.Desc);

    /// <summary>The heroes of whom the ticket lets the player choose one.</summary>
    public static List<Util.CommonAwardItem> HeroesOf(ItemPropData ticket) =>
    [
        .. Util.GetListIDData(ticket.ExtraStr).Select(hero => new Util.CommonAwardItem
        {
            Id = hero,
            Number = 1,
            IsCertainDrop = true,
            ItemType = ItemType.ITEM_SELECT_HERO_TICKET,
            Type = AwardItemType.HERO,
        }),
    ];

    /// <summary>The ways in the order of the table; one that it does not know is left out.</summary>
    public static List<SourceItemSourceData> WaysTo(GetWayData thing)
    {
        var id = thing.ItemType switch
        {
            AwardItemType.HERO => AnyHero,
            AwardItemType.EXP_HERO => HeroExperience,
            _ => thing.ID,
        };

        // A material may have a row as the item that it is.
        var own = Find(id) ?? (thing.Type == SourceItemType.ITEM_MATERIAL ? Find(id, SourceItemType.ITEM) : null);
        var ways = (own ?? (thing.Type == SourceItemType.RESOURCE ? null : Find(AllOfAKind)))?.GetWayID ?? [];
        return [.. ways.Select(static way => SourceItemSourceTable.Instance.find(row => row.WayID == way)).OfType<SourceItemSourceData>()];

        SourceSourceData? Find(int wanted, SourceItemType? type = null) => SourceSourceTable.Instance.find(row => row.ID == wanted && row.Type == (type ?? thing.Type));
    }
}
