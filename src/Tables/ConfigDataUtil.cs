namespace Hufu.Tables;

/// <summary>Reads the files of the design tables, for the client and for the local servers.</summary>
public static class ConfigDataUtil
{
    /// <summary>
    /// Name of the folder with the standard design files. A design file is read from this folder if the folder of the current variant doesn't contain
    /// it.
    /// </summary>
    public const string DEFAULT_VARIANT = "default";

    /// <summary>Raised for warnings about tables and formulas. Without subscribers, they are written to the error output.</summary>
    public static event Action<string>? Warned;

    /// <summary>
    /// Name of the preferred folder for design files, for example "season_2". Files that are missing there are read from the folder "default".
    /// </summary>
    public static string CurrentVariant { get; set; } = DEFAULT_VARIANT;

    /// <summary>The source of the client's tables. Setting it drops all tables that were read before.</summary>
    public static ITableSource? Source
    {
        get;
        set
        {
            field = value;
            TableBase.ClearLastingInstances();
        }
    }

    /// <summary>The build's language in lower case, as it appears in the names of text files.</summary>
    public static string Language { get; set; } = "chs";

    /// <summary>
    /// Returns the text of a table file, and the name of the folder where the file was found. Both are empty if the file doesn't exist.
    /// </summary>
    public static (string Variant, string Text) LoadData(string name) =>
        Source is { } source ? LoadData(source, CurrentVariant, name) : ("", "");

    /// <summary>
    /// Returns the text of a design file and the name of the folder where it was found, or two empty texts if the file doesn't exist.
    /// </summary>
    /// <param name="variant">Name of the folder that is searched first, such as "season_2". The folder "default" is searched after that.</param>
    public static (string Variant, string Text) LoadData(ITableSource source, string variant, string name)
    {
        if (variant != DEFAULT_VARIANT && source.Read(variant, name) is { } own)
            return (variant, own);
        return source.Read(DEFAULT_VARIANT, name) is { } common ? (DEFAULT_VARIANT, common) : ("", "");
    }

    internal static void Warn(string text) => (Warned ?? Console.Error.WriteLine)(text);
}
