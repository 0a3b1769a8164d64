using System;
using System.Collections.Generic;
using System.Globalization;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;

namespace Hufu.TableGenerator;

/// <summary>Reads the catalogue file line by line and notes every line that makes no sense.</summary>
internal sealed class CatalogueReader
{
    private static readonly HashSet<string> Types = new()
    {
        "int", "float", "bool", "text", "int[]", "float[]", "text[]", "enum", "enum[]", "formula",
    };

    private readonly Catalogue _catalogue = new();
    private readonly HashSet<string> _names = new();
    private readonly List<KeyValuePair<int, string>> _usedEnums = new();
    private TableEntry? _table;
    private EnumEntry? _enum;
    private int _declaredColumns;
    private int _tableLine;
    private int _line;

    public static Catalogue Read(SourceText text)
    {
        var reader = new CatalogueReader();
        foreach (var line in text.Lines)
        {
            reader._line = line.LineNumber;
            reader.ReadLine(line.ToString());
        }
        reader.EndTable();
        reader.CheckEnums();
        return reader._catalogue;
    }

    private void ReadLine(string line)
    {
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
        EndTable();
        _enum = null;
        _table = new TableEntry { Name = Field(fields, 1), Row = Field(fields, 2), File = Field(fields, 3) };
        _tableLine = _line;
        CheckName(_table.Name, unique: true);
        CheckName(_table.Row, unique: true);
        if (Field(fields, 6).Length > 0)
            _table.Batch = Number(Field(fields, 6));
        if (Field(fields, 7).Length > 0)
            _table.Place = Number(Field(fields, 7));
        _declaredColumns = Number(Field(fields, 8));
        _catalogue.Tables.Add(_table);
    }

    private void EndTable()
    {
        if (_table != null && _table.Columns.Count != _declaredColumns)
            _catalogue.Faults.Add(new CatalogueFault(_tableLine, $"{_table.Name} has {_table.Columns.Count} columns, not {_declaredColumns}"));
        _table = null;
    }

    private void ReadColumn(string[] fields)
    {
        if (_table == null)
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
        if (Number(Field(fields, 1)) != _table.Columns.Count)
            Fault($"column {column.Name} is out of order");
        if (!Types.Contains(column.Type))
            Fault($"'{column.Type}' is no type of column");
        if (column.Type.StartsWith("enum", StringComparison.Ordinal) || column.IsMask)
            _usedEnums.Add(new KeyValuePair<int, string>(_line, column.Enumeration));
        _table.Columns.Add(column);
    }

    private void ReadFinder(string[] fields)
    {
        if (_table == null)
        {
            Fault("a finder needs a table above it");
            return;
        }
        var finder = new FinderEntry { Owner = Field(fields, 1), Name = Field(fields, 2), All = Field(fields, 3) == "all" };
        CheckName(finder.Owner, unique: false);
        CheckName(finder.Name, unique: false);
        for (var i = 4; i < fields.Length; i++)
        {
            var parts = fields[i].Split(':');
            var column = parts.Length == 2 ? _table.Columns.Find(c => c.Name == parts[1]) : null;
            if (column == null)
            {
                Fault($"'{fields[i]}' names no column of {_table.Name}");
                return;
            }
            finder.Arguments.Add(new KeyValuePair<string, ColumnEntry>(parts[0], column));
        }
        if (finder.Arguments.Count == 0)
            Fault($"finder {finder.Name} compares nothing");
        else
            _table.Finders.Add(finder);
    }

    private void ReadEnum(string[] fields)
    {
        EndTable();
        _enum = new EnumEntry { Name = Field(fields, 1) };
        CheckName(_enum.Name, unique: true);
        _catalogue.Enums.Add(_enum);
    }

    private void ReadMember(string[] fields)
    {
        if (_enum == null)
        {
            Fault("a member needs an enumeration above it");
            return;
        }
        CheckName(Field(fields, 1), unique: false);
        _enum.Members.Add(new KeyValuePair<string, int>(Field(fields, 1), Number(Field(fields, 2))));
    }

    private void CheckEnums()
    {
        foreach (var used in _usedEnums)
            if (!_catalogue.Enums.Exists(e => e.Name == used.Value))
                _catalogue.Faults.Add(new CatalogueFault(used.Key, $"there is no enumeration '{used.Value}'"));
    }

    private void CheckName(string name, bool unique)
    {
        if (!SyntaxFacts.IsValidIdentifier(name))
            Fault($"'{name}' is no name");
        else if (unique && !_names.Add(name))
            Fault($"{name} is there twice");
    }

    private int Number(string text)
    {
        if (int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
            return number;
        Fault($"'{text}' is no number");
        return 0;
    }

    private static string Field(string[] fields, int index) => index < fields.Length ? fields[index] : "";

    private void Fault(string message) => _catalogue.Faults.Add(new CatalogueFault(_line, message));
}
