using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>Finds the description of an item or another award, and the ways to get it. The design tables contain this information.</summary>
public static class ItemSources
{
    /// <summary>Id of the row that lists the ways to get heroes. All heroes share it.</summary>
    private const int AnyHero = 188;
    private const int HeroExperience = 15;
    private const int DefaultRowId = 0;

    /// <summary>
    /// Returns the table row that describes an award and lists the ways to get it. Returns null for types of awards that aren't supported, such as
    /// items and heroes.
    /// </summary>
    /// <param name="type">Type of the award.</param>
    /// <param name="id">Id of the table row. Only used for the type USER_ATTR, which stands for many different awards with a row each.</param>
    /// <param name="kindOfCounter">Type of the table row. Only used for the type USER_ATTR.</param>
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

    /// <summary>Returns the description of an item. A skill book has the description of its skill.</summary>
    public static string DescriptionOf(ItemPropData item) =>
        item.Type == ItemType.ITEM_BOOK_SKILL && HeroSkillSkillTable.Instance.findById(item.ExtraID) is { } skill
            ? LocalHeroSkillData.RenderDesc(skill.Desc, 1)
            : Util._T(item.Desc);

    /// <summary>Returns the heroes that a ticket offers. The player can choose one of them.</summary>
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

    /// <summary>Returns the ways to get an item, in the order of the design table.</summary>
    public static List<SourceItemSourceData> WaysTo(GetWayData thing)
    {
        var id = thing.ItemType switch
        {
            AwardItemType.HERO => AnyHero,
            AwardItemType.EXP_HERO => HeroExperience,
            _ => thing.ID,
        };

        // The design table lists some materials as ordinary items. If a material isn't found, search the ordinary items too.
        var source = Find(id) ?? (thing.Type == SourceItemType.ITEM_MATERIAL ? Find(id, SourceItemType.ITEM) : null);

        // If the table has no row for this item, use row 0 of the item's type as the default. Resources have no default, because their row 0
        // describes provisions.
        if (source == null && thing.Type != SourceItemType.RESOURCE)
            source = Find(DefaultRowId);
        var ways = source?.GetWayID ?? [];
        return [.. ways.Select(static way => SourceItemSourceTable.Instance.find(row => row.WayID == way)).OfType<SourceItemSourceData>()];

        SourceSourceData? Find(int wanted, SourceItemType? type = null) => SourceSourceTable.Instance.find(row => row.ID == wanted && row.Type == (type ?? thing.Type));
    }
}
