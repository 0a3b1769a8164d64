using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Sheets;

namespace Hufu.ContentBuilder;

/// <summary>Says which bundles there are and what goes into each: the one map from content files to the game's names.</summary>
public sealed class Bundles(Project project)
{
    public IReadOnlyList<Bundle> All() =>
    [
        Fonts(),
        Interface(),
        Files("parts", "content/parts", path => path),
        Files("data", "content/tables", TablePath),
        Files("lua", "content/scripts", path => "Assets/lua/" + path + ".txt"),
        Files("world", "content/world", path => path),
        .. Singles("content/pages", "*.ui", "page_"),
        .. Singles("content/scenes", "*.scene", ""),
    ];

    private Bundle Fonts() => new("fonts", [project.At("package-lock.json"), project.At("tools/ContentBuilder/Paint/Packages.cs")], package =>
    {
        foreach (var (name, file) in Packages.Fonts) package.Add(name, File.ReadAllBytes(file));
    });

    private Bundle Interface()
    {
        var sprites = project.At("content/art/sprites.tsv");
        return new Bundle("ui", [sprites, project.At("package-lock.json"), .. project.Code("Paint", "Kit", "Sheets")],
            package => Atlas.Make(package, "ui", [.. Row.Read(sprites)]));
    }

    /// <summary>A bundle of files as they stand.</summary>
    private Bundle Files(string name, string folder, Func<string, string> rename)
    {
        var files = project.Files(folder);
        return new Bundle(name, files, package =>
        {
            var root = project.At(folder);
            foreach (var file in files)
                package.Add(rename(Path.GetRelativePath(root, file).Replace('\\', '/')), File.ReadAllBytes(file));
        });
    }

    /// <summary>One bundle for each file, named after it in lower case.</summary>
    private IEnumerable<Bundle> Singles(string folder, string pattern, string prefix) =>
        from file in project.Files(folder, pattern)
        select new Bundle(prefix + Path.GetFileNameWithoutExtension(file).ToLowerInvariant(), [file],
            package => package.Add(Path.GetFileName(file), File.ReadAllBytes(file)));

    /// <summary>Tables lie in a folder for each variant; those at the top belong to the default one.</summary>
    private static string TablePath(string path) =>
        "Assets/DesignData/g/" + (path.Contains('/') ? path : "default/" + path);
}
