namespace Hufu.Tables;

public static partial class ItemPropTableCustom
{
    /// <summary>The items of a kind that are listed at all.</summary>
    public static List<ItemPropData> findByType(this ItemPropTable table, ItemType type) =>
        table.filter(row => row.IsOpen && row.Type == type);

    /// <summary>The same, those with the largest value first.</summary>
    public static List<ItemPropData> findSortByType(this ItemPropTable table, ItemType type) =>
        [.. table.findByType(type).OrderByDescending(row => row.ExtraValue)];
}
