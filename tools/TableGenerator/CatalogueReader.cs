/*
 * Turns tab-separated text into a Catalogue in a single pass, where the first field of a line
 * selects the method that reads it. Table and enum lines open a context to which the column,
 * finder and member lines below them are added, so the order of lines matters. Faults don't stop
 * the reading, so one run collects them from the whole text. Columns may refer to enumerations
 * that are declared further down, which is why these references are checked only after the last
 * line.
 */
using System.Globalization;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;

namespace Hufu.TableGenerator;

/// <summary>Parses tables.tsv line by line. Lines that can't be parsed are added to the faults.</summary>
internal sealed class CatalogueReader
{
    private static readonly HashSet<string> types = new()
    {
        "int", "float", "bool", "text", "int[]", "float[]", "text[]", "enum", "enum[]", "formula",
    };

    private readonly Catalogue catalogue = new();
    /// <summary>
    /// Tables, rows and enumerations share this set, so a row can't have the name of an
    /// enumeration, for example.
    /// </summary>
    private readonly HashSet<string> names = new();
    /// <summary>
    /// Keeps the line of each column that needs an enumeration, so that CheckEnums can still report
    /// the fault there.
    /// </summary>
    private readonly List<KeyValuePair<int, string>> usedEnums = new();
    private TableEntry? table;
    private EnumEntry? enumeration;
    private int declaredColumns;
    private int tableLine;
    /// <summary>
    /// Counts from zero, as the generator later uses it as an index into the lines of the text.
    /// </summary>
    private int line;

    public static Catalogue Read(SourceText text)
    {
        var reader = new CatalogueReader();
        foreach (var line in text.Lines)
        {
            reader.line = line.LineNumber;
            reader.ReadLine(line.ToString());
        }
        // No further line closes the last table, so its columns are counted here.
        reader.EndTable();
        reader.CheckEnums();
        return reader.catalogue;
    }

    private void ReadLine(string line)
    {
        // A line that contains only spaces isn't skipped; it gives a fault.
        if (line.Length == 0 || line[0] == '#')
            return;
        var fields = line.Split('\t');
        switch (fields[0])
        {
            case "table": ReadTable(fields); break;
            case "column": ReadColumn(fields); break;
            case "finder": ReadFinder(fields); break;
            case "enum": ReadEnum(fields); break;
            case "member": ReadMember(fields); break;
            default: Fault($"'{fields[0]}' is no kind of line"); break;
        }
    }

    private void ReadTable(string[] fields)
    {
        // Must come first: it compares the previous table with declaredColumns and tableLine,
        // which are overwritten below.
        EndTable();
        enumeration = null;
        table = new TableEntry { Name = Field(fields, 1), Row = Field(fields, 2), File = Field(fields, 3) };
        tableLine = line;
        CheckName(table.Name, unique: true);
        CheckName(table.Row, unique: true);
        // Batch and place may be empty and then stay null and 0. The number of columns is
        // required, because Number reports an empty field as a fault.
        if (Field(fields, 6).Length > 0)
            table.Batch = Number(Field(fields, 6));
        if (Field(fields, 7).Length > 0)
            table.Place = Number(Field(fields, 7));
        table.IsNeeded = Field(fields, 9) == "needed";
        declaredColumns = Number(Field(fields, 8));
        catalogue.Tables.Add(table);
    }

    private void EndTable()
    {
        // The fault belongs to the line of the table, as the current line is already past it. A
        // table that declares 3 columns but is followed by 2 gives "has 2 columns, not 3".
        if (table != null && table.Columns.Count != declaredColumns)
            catalogue.Faults.Add(new CatalogueFault(tableLine, $"{table.Name} has {table.Columns.Count} columns, not {declaredColumns}"));
        table = null;
    }

    private void ReadColumn(string[] fields)
    {
        if (table == null)
        {
            Fault("a column needs a table above it");
            return;
        }
        var flags = Field(fields, 7);
        var column = new ColumnEntry
        {
            Name = Field(fields, 2),
            Type = Field(fields, 3),
            Enumeration = Field(fields, 4),
            Context = Field(fields, 5),
            Result = Field(fields, 6),
            IsTextKey = flags.Contains("loc"),
            IsMask = flags.Contains("mask"),
            Refers = Field(fields, 8),
        };
        CheckName(column.Name, unique: false);
        // Columns are numbered from 0, so the expected number equals the count of columns read so
        // far.
        if (Number(Field(fields, 1)) != table.Columns.Count)
            Fault($"column {column.Name} is out of order");
        if (!types.Contains(column.Type))
            Fault($"'{column.Type}' is no type of column");
        if (column.Type.StartsWith("enum", StringComparison.Ordinal) || column.IsMask)
            usedEnums.Add(new KeyValuePair<int, string>(line, column.Enumeration));
        // Added even if it has faults. Otherwise the columns after it would be reported as out of
        // order, and the final count would be wrong too.
        table.Columns.Add(column);
    }

    private void ReadFinder(string[] fields)
    {
        if (table == null)
        {
            Fault("a finder needs a table above it");
            return;
        }
        var finder = new FinderEntry { Owner = Field(fields, 1), Name = Field(fields, 2) };
        switch (Field(fields, 3))
        {
            case "first": break;
            case "all": finder.All = true; break;
            case "first+server": finder.WithServerRows = true; break;
            case "all+server": finder.All = finder.WithServerRows = true; break;
            default: Fault($"'{Field(fields, 3)}' is no kind of finder"); break;
        }
        CheckName(finder.Owner, unique: false);
        CheckName(finder.Name, unique: false);
        for (var i = 4; i < fields.Length; i++)
        {
            // An argument has the form name:column. Only columns above the finder are found, and
            // the first bad argument drops the whole finder.
            var parts = fields[i].Split(':');
            var column = parts.Length == 2 ? table.Columns.Find(c => c.Name == parts[1]) : null;
            if (column == null)
            {
                Fault($"'{fields[i]}' names no column of {table.Name}");
                return;
            }
            finder.Arguments.Add(new KeyValuePair<string, ColumnEntry>(parts[0], column));
        }
        if (finder.Arguments.Count == 0)
            Fault($"finder {finder.Name} compares nothing");
        else
            table.Finders.Add(finder);
    }

    private void ReadEnum(string[] fields)
    {
        EndTable();
        enumeration = new EnumEntry { Name = Field(fields, 1) };
        CheckName(enumeration.Name, unique: true);
        catalogue.Enums.Add(enumeration);
    }

    private void ReadMember(string[] fields)
    {
        if (enumeration == null)
        {
            Fault("a member needs an enumeration above it");
            return;
        }
        CheckName(Field(fields, 1), unique: false);
        enumeration.Members.Add(new KeyValuePair<string, int>(Field(fields, 1), Number(Field(fields, 2))));
    }

    private void CheckEnums()
    {
        foreach (var used in usedEnums)
        {
            if (!catalogue.Enums.Exists(e => e.Name == used.Value))
                catalogue.Faults.Add(new CatalogueFault(used.Key, $"there is no enumeration '{used.Value}'"));
        }
    }

    private void CheckName(string name, bool unique)
    {
        // Only valid identifiers enter the set, so a malformed name that is repeated is reported
        // as malformed each time, not as a duplicate.
        if (!SyntaxFacts.IsValidIdentifier(name))
            Fault($"'{name}' is no name");
        else if (unique && !names.Add(name))
            Fault($"{name} is there twice");
    }

    private int Number(string text)
    {
        // Accepts digits with an optional sign in front: "-5" is read as -5, but " 5" and "1,000"
        // are faults. The 0 returned after a fault only lets the reading go on.
        if (int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
            return number;
        Fault($"'{text}' is no number");
        return 0;
    }

    /// <summary>
    /// Fields missing at the end of a line count as empty, so optional ones can be left out.
    /// </summary>
    private static string Field(string[] fields, int index) => index < fields.Length ? fields[index] : "";

    private void Fault(string message) => catalogue.Faults.Add(new CatalogueFault(line, message));
}
