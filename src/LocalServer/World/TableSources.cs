using System.IO.Compression;
using Hufu.Tables;

namespace Hufu.LocalServer.World;

/// <summary>Opens the design tables, either from source files or from a built bundle.</summary>
internal static class TableSources
{
    public static ITableSource Open(string path)
    {
        if (Directory.Exists(path))
            return new FolderTableSource(path);
        return File.Exists(path) ? new BundleSource(path) : throw new FileNotFoundException($"There are no design tables at '{path}'.", path);
    }

    /// <summary>Returns all texts of a language by their keys.</summary>
    public static Dictionary<string, string> ReadTexts(ITableSource source, Language language)
    {
        var file = language == Language.Chinese ? "localization_chs_table" : "localization_english_table";
        var texts = new Dictionary<string, string>();
        foreach (var line in (source.Read(ConfigDataUtil.DEFAULT_VARIANT, file) ?? "").Split('\n'))
        {
            if (line.TrimEnd('\r').Split('\t') is [var key, var text])
                texts.TryAdd(key, text);
        }

        return texts;
    }

    /// <summary>Reads files from a built bundle. The bundle is opened again for each file, because an update may replace it.</summary>
    private sealed class BundleSource(string path) : ITableSource
    {
        public string? Read(string variant, string file)
        {
            using var bundle = ZipFile.OpenRead(path);
            if (bundle.GetEntry($"Assets/DesignData/g/{variant}/{file}.txt") is not { } entry)
                return null;
            using var text = new StreamReader(entry.Open());
            return text.ReadToEnd();
        }
    }
}
