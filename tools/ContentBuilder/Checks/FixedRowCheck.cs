using System.Globalization;
using Hufu.Tables;

namespace Hufu.ContentBuilder.Checks;

/// <summary>Checks the rows of design tables that the game's code refers to by id: they must exist and have the right type.</summary>
internal static class FixedRowCheck
{
    private const string Items = "item_prop_table";
    private const string Rights = "theworldtrend_right_table";

    private static readonly FixedRows[] fixedRows =
    [
        Boxes(11, 19, "a soldier token", AwardItemType.SOLDIERS),
        Boxes(21, 23, "a box of grain", AwardItemType.PROVISIONS),
        Boxes(31, 33, "a box of wood", AwardItemType.WOOD),
        Boxes(41, 43, "a box of iron", AwardItemType.IRON),
        Boxes(51, 53, "a box of stone", AwardItemType.STONE),
        Boxes(62, 64, "a box of all stores", AwardItemType.PROVISIONS, AwardItemType.WOOD, AwardItemType.STONE, AwardItemType.IRON),
        Boxes(5010, 5012, "a box of coins", AwardItemType.COIN),
        new(Items, 101, 104, "a book of experience", (int)ItemType.ITEM_BOOK_EXP),
        new(Items, 201, 205, "a book of a property", (int)ItemType.ITEM_PROPERTY_BOOK),
        new(Items, 5002, 5002, "what renews a shop", (int)ItemType.ITEM_SHOP_REFRESH),
        new(Items, 5511, 5511, "what fills a store", (int)ItemType.ITEM_CAMP_FULL_OUTPUT),
        new(Items, 5552, 5552, "the warrant for a monster", Type: null),
        new(Items, 6010, 6010, "a further attack in a siege", (int)ItemType.ITEM_WORLD_WAR_ATTACK),
        new(Rights, 16, 16, "the rank allowed at first", 1),
        new(Rights, 21, 21, "the city level allowed at first", 2),
        new(Rights, 31, 31, "the hero level allowed at first", 3),
    ];

    public static void Run(Content content)
    {
        foreach (var rows in fixedRows)
        {
            for (var id = rows.First; id <= rows.Last; id++)
                Check(content, rows, id);
        }
        if (content.Find(Items) is { } items)
            CheckBoosts(content, items);
        if (content.Find("effect_buff_table") is { } bonuses)
            CheckBonuses(content, bonuses);
        if (content.Find("guild_leveldata_table") is { } levels)
            CheckSeats(content, levels);
    }

    private static FixedRows Boxes(int first, int last, string what, params AwardItemType[] gives) =>
        new(Items, first, last, what, (int)ItemType.ITEM_BOX) { Gives = gives };

    private static void Check(Content content, FixedRows rows, int id)
    {
        var sheet = content.Find(rows.Table);
        if (sheet == null || RowOf(sheet, id) is not { } row)
            content.Report(rows.Table, 1, 1, $"the game takes {id} for {rows.What}, and there is no such row");
        else if (rows.Type != null && Number(sheet[row, "Type"]) != rows.Type)
            content.Report(sheet[row, "Type"], $"the game takes {id} for {rows.What}, which has the type {rows.Type}");
        else if (rows.Gives.Length > 0 && !Given(content, sheet[row, "ExtraID"]).Take(rows.Gives.Length).Order().SequenceEqual(rows.Gives.Order()))
            content.Report(sheet[row, "ExtraID"], $"the award of {rows.What} must give {string.Join(", ", rows.Gives)} first");
    }

    /// <summary>
    /// Checks the items that increase the output of the market or the farmland. Each item must name one of these two buildings, and give the new
    /// output in percent of the normal output. This number must be above 100.
    /// </summary>
    private static void CheckBoosts(Content content, Sheet items)
    {
        const int Market = 2, Farmland = 3, Unchanged = 100;
        for (var row = 0; row < items.Rows; row++)
        {
            if (Number(items[row, "Type"]) != (int)ItemType.ITEM_CAMP_SPEED_UP)
                continue;
            if (Number(items[row, "ExtraID"]) is not (Market or Farmland))
                content.Report(items[row, "ExtraID"], $"a boost is for the market ({Market}) or the farmland ({Farmland})");
            if (Number(items[row, "ExtraValue"]) is not > Unchanged)
                content.Report(items[row, "ExtraValue"], "a boost multiplies the output, in hundredths");
        }
    }

    /// <summary>Checks that bonuses help players: they must lower building times and increase all other values.</summary>
    private static void CheckBonuses(Content content, Sheet bonuses)
    {
        const string BuildingTime = "30";
        foreach (var cell in bonuses.Cells(bonuses.IndexOf("effects")))
        {
            if (cell.Pieces.Select(static piece => piece.Split(':')).Any(static effect => effect.Skip(2).Any(static value => value.StartsWith('-')) != (effect[0] == BuildingTime)))
                content.Report(cell, "a bonus shortens only building, and lowers nothing else");
        }
    }

    /// <summary>
    /// Checks that guilds can have any number of ordinary members. Members who lose their post become ordinary members, so there must always be room.
    /// </summary>
    private static void CheckSeats(Content content, Sheet levels)
    {
        const int PostsBetween = 2;
        foreach (var cell in levels.Cells(levels.IndexOf("PositionNumber")))
        {
            if (cell.Pieces.ElementAtOrDefault(PostsBetween) is not (null or "0"))
                content.Report(cell, "the third number is for ordinary members, who need 0: any number of seats");
        }
    }

    private static IEnumerable<AwardItemType> Given(Content content, Cell award)
    {
        string[] columns = ["Item1Type", "Item2Type", "Item3Type", "Item4Type"];
        return content.Find("award_award_table") is { } awards && RowOf(awards, Number(award)) is { } row
            ? columns.Select(column => (AwardItemType)(Number(awards[row, column]) ?? -1))
            : [];
    }

    private static int? RowOf(Sheet sheet, int? id) => Enumerable.Range(0, sheet.Rows).Cast<int?>().FirstOrDefault(row => Number(sheet[row!.Value, "ID"]) == id);

    private static int? Number(Cell cell) => int.TryParse(cell.Text, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <param name="Type">The value that these rows must have in the column "Type". Null if any value is allowed.</param>
    private sealed record FixedRows(string Table, int First, int Last, string What, int? Type)
    {
        /// <summary>The kinds of goods that every box in these rows must contain, for example wood. Empty if the rows don't describe boxes.</summary>
        public AwardItemType[] Gives { get; init; } = [];
    }
}
