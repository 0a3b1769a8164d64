using Hufu.Tables;

namespace Hufu.ContentBuilder.Checks;

/// <summary>Checks references between tables: every id that a cell refers to must exist in the other table. The ids 0 and -1 mean "none".</summary>
internal static class ReferenceCheck
{
    // Columns whose ids can belong to different kinds of things, such as heroes or items. A second column says which kind of thing each id belongs
    // to. Each entry names the table, the column with the kind, and the column with the id.
    private static readonly (string Table, string Kind, string Id)[] things =
    [
        ("award_award_table", "Item1Type", "Item1Id"), ("award_award_table", "Item2Type", "Item2Id"),
        ("award_award_table", "Item3Type", "Item3Id"), ("award_award_table", "Item4Type", "Item4Id"),
        ("award_group_table", "Type", "ItemID"), ("shop_goods_table", "ItemType", "ItemID"),
        ("shop_exchange_table", "GetType", "GetID"),
    ];

    public static void Run(Content content)
    {
        foreach (var sheet in content.Sheets)
        {
            for (var i = 0; i < sheet.Columns.Count; i++)
            {
                if (sheet.Columns[i].Refers is { } target)
                    CheckColumn(content, sheet, i, target);
            }
        }
        foreach (var (table, kind, id) in things)
        {
            if (content.Find(table) is { } sheet)
                CheckThings(content, sheet, kind, id);
        }
    }

    private static void CheckColumn(Content content, Sheet sheet, int column, string target)
    {
        var dot = target.IndexOf('.');
        var (rowClass, key) = dot < 0 ? (target, "ID") : (target[..dot], target[(dot + 1)..]);
        foreach (var cell in sheet.Cells(column))
        {
            foreach (var id in cell.Pieces)
                CheckId(content, cell, rowClass, key, id);
        }
    }

    private static void CheckThings(Content content, Sheet sheet, string kind, string id)
    {
        for (var row = 0; row < sheet.Rows; row++)
        {
            var rowClass = sheet[row, kind].Text switch
            {
                "0" => nameof(HeroHeroData),
                "1" => nameof(ItemPropData),
                "14" => nameof(HeroHeroClassData),
                _ => null,
            };
            var cell = sheet[row, id];
            if (rowClass != null)
                CheckId(content, cell, rowClass, "ID", cell.Text);
        }
    }

    private static void CheckId(Content content, Cell cell, string rowClass, string key, string id)
    {
        if (id is "0" or "-1" or "")
            return;
        if (content.FindByRow(rowClass)?.Has(key, id) != true)
            content.Report(cell, $"there is no {rowClass} with {key} {id}");
    }
}
