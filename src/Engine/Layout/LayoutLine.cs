namespace Hufu.Engine;

/// <summary>
/// One line of a layout file. Most lines create a node. The lines below with a deeper indentation create the children of this node.
/// </summary>
/// <remarks>The form of a line is <c>kind Name x,y WxH flags key=value : Class @TEXT_KEY ~sample</c>. Only the kind is required. The properties of
/// this class contain the parts of the line.</remarks>
public sealed class LayoutLine(string file, int number, string kind)
{
    public string File { get; } = file;

    public int Number { get; } = number;

    /// <summary>
    /// What the line creates: a built-in kind of node, such as <c>label</c>, or a reusable part, given by its name. In the first line of a file, this
    /// is the type of the file: page, part, prefab or scene.
    /// </summary>
    public string Kind { get; } = kind;

    /// <summary>The node's name. Empty if the line has none.</summary>
    public string Name { get; set; } = "";

    /// <summary>
    /// The number after the star in <c>Name*5</c>: the line creates that many nodes. 0 if there is no star; the line then creates one node.
    /// </summary>
    public int Count { get; set; }

    /// <summary>
    /// The number in brackets after the name, as in <c>Name[3]</c>. Nodes with the same name form an array, sorted by this number. -1 if there are no
    /// brackets.
    /// </summary>
    public int Index { get; set; } = -1;

    /// <summary>
    /// Number of '^' characters before the node's name, for example 2 in <c>^^Name</c>. Components look for nodes by name, and normally only in their
    /// own section of the layout (see <see cref="LayoutScope"/>). Each '^' moves the node's name one section further out, so that the components of
    /// that section can find the node.
    /// </summary>
    public int OuterScopes { get; set; }

    public string X { get; set; } = "";

    public string Y { get; set; } = "";

    public string Width { get; set; } = "";

    public string Height { get; set; } = "";

    /// <summary>
    /// Component classes that the line names after the colon. The node gets these components in addition to those of its <see cref="Kind"/>.
    /// </summary>
    public List<string> Classes { get; } = [];

    public List<string> Flags { get; } = [];

    public List<KeyValuePair<string, string>> Values { get; } = [];

    /// <summary>Localisation key of the text.</summary>
    public string TextKey { get; set; } = "";

    /// <summary>Text that is only shown in previews.</summary>
    public string Sample { get; set; } = "";

    public List<LayoutLine> Children { get; } = [];

    /// <summary>If this line comes from a part (a reusable piece of a layout): the line that uses the part. Otherwise null.</summary>
    public LayoutLine? UsedBy { get; set; }

    /// <summary>
    /// File and line number to show in error messages. If this line belongs to a part (a reusable piece of a layout), this is the place where the
    /// part is used.
    /// </summary>
    public string Place => UsedBy?.Place ?? $"{File}:{Number}";

    public bool Has(string flag) => Flags.Contains(flag);

    public string? Value(string key) => Values.FindLast(pair => pair.Key == key).Value;

    public LayoutFault Fault(string text) => UsedBy?.Fault($"{text} (in {File}:{Number})") ?? new(File, Number, text);
}
