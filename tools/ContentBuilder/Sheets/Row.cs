using Hufu.ContentBuilder.Build;

namespace Hufu.ContentBuilder.Sheets;

/// <summary>A line of a content list: a name, a tab and a value. <c>File</c> and <c>Line</c> are used to report faults.</summary>
public readonly record struct Row(string Name, string Value, string File, int Line)
{
    /// <summary>Reads a list. Empty lines and lines that start with # are skipped.</summary>
    public static IEnumerable<Row> Read(string file)
    {
        var line = 0;
        foreach (var text in System.IO.File.ReadLines(file))
        {
            line++;
            if (text.Length == 0 || text[0] == '#')
                continue;
            var tab = text.IndexOf('\t');
            if (tab < 0)
                throw new FaultException(file, line, "a name and its rule stand apart by a tab");
            yield return new Row(text[..tab].Trim(), text[tab..].Trim(), file, line);
        }
    }
}
