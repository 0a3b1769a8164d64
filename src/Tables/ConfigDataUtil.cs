namespace Hufu.Tables;

/// <summary>What the client's own tables are read from: the source of files, the season's variant and the language.</summary>
public static class ConfigDataUtil
{
    /// <summary>The folder that every lookup falls back to.</summary>
    public const string DEFAULT_VARIANT = "default";

    /// <summary>Tells the warnings of tables and formulas. While nobody listens they go to the error output.</summary>
    public static event Action<string>? Warned;

    /// <summary>The folder that is tried first.</summary>
    public static string CurrentVariant { get; set; } = DEFAULT_VARIANT;

    /// <summary>Where the client's tables come from; a new one drops what was read so far.</summary>
    public static ITableSource? Source
    {
        get;
        set
        {
            field = value;
            TableBase.ClearLastingInstances();
        }
    }

    /// <summary>The build's language in lower case, as the names of text files have it.</summary>
    public static string Language { get; set; } = "chs";

    /// <summary>The text of a design file and the folder it was found in; two empty texts when no folder has it.</summary>
    public static (string Variant, string Text) LoadData(string name) =>
        Source is { } source ? LoadData(source, CurrentVariant, name) : ("", "");

    /// <summary>As <see cref="LoadData(string)"/>, from a source and variant of the caller's own.</summary>
    public static (string Variant, string Text) LoadData(ITableSource source, string variant, string name)
    {
        if (variant != DEFAULT_VARIANT && source.Read(variant, name) is { } own)
            return (variant, own);
        return source.Read(DEFAULT_VARIANT, name) is { } common ? (DEFAULT_VARIANT, common) : ("", "");
    }

    internal static void Warn(string text) => (Warned ?? Console.Error.WriteLine)(text);
}
