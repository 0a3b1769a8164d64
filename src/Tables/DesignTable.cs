namespace Hufu.Tables;

/// <summary>
/// A table that is read from a design file. The client uses the shared <see cref="Instance"/>. Servers and tools create their own instances.
/// </summary>
public abstract class DesignTable<TTable, TRow> : Table<TRow>, IDesignTable
    where TTable : DesignTable<TTable, TRow>, new()
    where TRow : class
{
    private static readonly Table<TRow> noRows = new();
    private static TTable? instance;

    private bool isClientTable;

    /// <summary>The table that the client uses. The local servers have their own copies. The file is read at the first access.</summary>
    public static TTable Instance => instance ?? Reload();

    public abstract string FileName { get; }

    public abstract string Label { get; }

    public abstract IReadOnlyList<TableColumn> Columns { get; }

    /// <summary>
    /// Name of the folder from which the rows were read, for example "season_2". Each folder contains a variant of the tables. Empty if no file was
    /// found.
    /// </summary>
    public string Variant { get; private set; } = "";

    /// <summary>The rows that the game server has sent to the client.</summary>
    public Table<TRow> ServerRows => isClientTable ? ServerTable<TRow>.Instance : noRows;

    /// <summary>Whether the table is kept when all other tables are dropped. This is the case for tables of localized texts.</summary>
    protected virtual bool OutlivesClear => false;

    /// <summary>
    /// Reads the client's table again from its file. If the folder <see cref="ConfigDataUtil.CurrentVariant"/> doesn't contain the file, the default
    /// folder is used.
    /// </summary>
    public static TTable Reload()
    {
        var table = new TTable { isClientTable = true };
        table.load(reload: true);
        instance = table;
        if (table.OutlivesClear)
            AddLastingClearDelegate(static () => instance = null);
        else
            AddClearInstanceDelegate(static () => instance = null);
        return table;
    }

    /// <summary>Reads the rows from the table's file.</summary>
    /// <param name="reload">Whether to read the file even if the table is up to date.</param>
    public void load(bool reload)
    {
        if (!reload && IsLoaded && Variant == ConfigDataUtil.CurrentVariant)
            return;
        var (variant, text) = ConfigDataUtil.LoadData(FileName);
        Load(variant, text);
    }

    public void Load(ITableSource source, string variant = ConfigDataUtil.DEFAULT_VARIANT, TableFaults? faults = null)
    {
        var (found, text) = ConfigDataUtil.LoadData(source, variant, FileName);
        Load(found, text, faults);
    }

    /// <summary>Fills the table from the text of a file. If the text has no rows, the table keeps its previous rows.</summary>
    public void Load(string variant, string text, TableFaults? faults = null)
    {
        Variant = variant;
        var cells = new RowReader(text, FileName, faults);
        if (!cells.HasRows)
        {
            ConfigDataUtil.Warn(Label + " Table doesn't has content");
            return;
        }
        clear();
        Reserve(cells.ExpectedRows);
        faults?.CheckHeader(cells, Columns);
        while (cells.NextRow())
        {
            add(ReadRow(ref cells));
            faults?.CheckEnd(cells, Columns);
        }
        IsLoaded = true;
    }

    protected abstract TRow ReadRow(ref RowReader cells);
}
