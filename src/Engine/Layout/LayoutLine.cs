namespace Hufu.Engine;

/// <summary>
/// One line of a layout file, which makes one node:
/// <c>kind Name x,y WxH flags key=value : Class @TEXT_KEY ~sample</c>. Lines below it that are indented more are its children.
/// </summary>
public sealed class LayoutLine(string file, int number, string kind)
{
    public string File { get; } = file;

    public int Number { get; } = number;

    /// <summary>A primitive, the name of a part, or what the whole file is (page, part, prefab, scene).</summary>
    public string Kind { get; } = kind;

    /// <summary>The authored name; empty for nodes that nobody asks for.</summary>
    public string Name { get; set; } = "";

    /// <summary>How many copies the line makes, for names written as <c>Name*5</c>; 0 for a single node.</summary>
    public int Count { get; set; }

    /// <summary>The place in an array, for names written as <c>Name[3]</c>; negative for none.</summary>
    public int Index { get; set; } = -1;

    /// <summary>Written as <c>^Name</c>: the name belongs to the scope outside; each '^' goes one further out.</summary>
    public int OuterScopes { get; set; }

    public string X { get; set; } = "";

    public string Y { get; set; } = "";

    public string Width { get; set; } = "";

    public string Height { get; set; } = "";

    /// <summary>Component classes that the node carries besides those of its kind.</summary>
    public List<string> Classes { get; } = [];

    public List<string> Flags { get; } = [];

    public List<KeyValuePair<string, string>> Values { get; } = [];

    /// <summary>The localisation key of its text.</summary>
    public string TextKey { get; set; } = "";

    /// <summary>Text that only previews show.</summary>
    public string Sample { get; set; } = "";

    public List<LayoutLine> Children { get; } = [];

    /// <summary>The line that used the part which this one comes from.</summary>
    public LayoutLine? UsedBy { get; set; }

    /// <summary>File and line in which its author can be found.</summary>
    public string Place => UsedBy?.Place ?? $"{File}:{Number}";

    public bool Has(string flag) => Flags.Contains(flag);

    public string? Value(string key) => Values.FindLast(pair => pair.Key == key).Value;

    public LayoutFault Fault(string text) => UsedBy?.Fault($"{text} (in {File}:{Number})") ?? new(File, Number, text);
}
