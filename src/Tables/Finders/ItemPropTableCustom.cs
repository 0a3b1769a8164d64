namespace Hufu.Tables;

public static partial class ItemPropTableCustom
{
    /// <summary>Returns the items of a type that are enabled in the table.</summary>
    public static List<ItemPropData> findByType(this ItemPropTable table, ItemType type) =>
        table.filter(row => row.IsOpen && row.Type == type);

    /// <summary>Returns the enabled items of a type. The items with the strongest effect, such as the most experience, come first.</summary>
    public static List<ItemPropData> findSortByType(this ItemPropTable table, ItemType type) =>
        [.. table.findByType(type).OrderByDescending(row => row.ExtraValue)];
}
