namespace Hufu.ContentBuilder.Build;

/// <summary>Finds files of the project by their place below its root.</summary>
public sealed class Project(string root)
{
    public string Root => root;

    /// <summary>The project that a folder lies in.</summary>
    public static Project Around(string folder)
    {
        for (var at = new DirectoryInfo(folder); at != null; at = at.Parent)
        {
            if (File.Exists(Path.Combine(at.FullName, "Hufu.slnx")))
                return new Project(at.FullName);
        }
        throw new DirectoryNotFoundException($"{folder} lies in no folder with a Hufu.slnx");
    }

    public string At(string path) => Path.Combine(root, path);

    /// <summary>All files below a folder in a fixed order; none when there is no such folder.</summary>
    public string[] Files(string folder, string pattern = "*")
    {
        var place = At(folder);
        if (!Directory.Exists(place))
            return [];
        return [.. Directory.EnumerateFiles(place, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)];
    }

    /// <summary>The drawing code in some folders of ContentBuilder: its change makes pictures out of date.</summary>
    public IEnumerable<string> Code(params string[] folders) =>
        folders.SelectMany(folder => Files("tools/ContentBuilder/" + folder, "*.cs"));
}
