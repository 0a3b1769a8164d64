namespace Hufu.ContentBuilder.Build;

/// <summary>Finds files and folders of this repository.</summary>
public sealed class Project(string root)
{
    public string Root => root;

    /// <summary>Returns the project that contains a folder.</summary>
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

    /// <summary>Returns all files in a folder and its subfolders in a fixed order. Returns none if the folder doesn't exist.</summary>
    public string[] Files(string folder, string pattern = "*")
    {
        var place = At(folder);
        if (!Directory.Exists(place))
            return [];
        return [.. Directory.EnumerateFiles(place, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)];
    }

    /// <summary>
    /// Returns the source files in some folders of ContentBuilder. Bundles depend on them, because a change to drawing code changes the pictures.
    /// </summary>
    public IEnumerable<string> Code(params string[] folders) =>
        folders.SelectMany(folder => Files("tools/ContentBuilder/" + folder, "*.cs"));
}
