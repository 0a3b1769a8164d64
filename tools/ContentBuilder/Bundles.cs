using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Kit;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Places;
using Hufu.ContentBuilder.Sheets;
using Hufu.ContentBuilder.Solids;

namespace Hufu.ContentBuilder;

/// <summary>Says which bundles there are and what goes into each: the one map from content files to the game's names.</summary>
public sealed class Bundles(Project project)
{
    public IReadOnlyList<Bundle> All() =>
    [
        Fonts(),
        Interface(),
        HeroIcons(),
        Paintings(),
        Icons(),
        Soldiers(),
        Backgrounds(),
        Resources(),
        Files("parts", "content/parts", path => path),
        Files("data", "content/tables", TablePath),
        Files("lua", "content/scripts", path => "Assets/lua/" + path + ".txt"),
        Files("world", "content/world", path => path),
        .. Singles("content/pages", "*.ui", "page_"),
        .. Singles("content/scenes", "*.scene", ""),
    ];

    private Bundle Fonts()
    {
        string[] sources = [project.At("package-lock.json"), project.At("tools/ContentBuilder/Paint/Packages.cs")];
        return new Bundle("fonts", sources, package =>
        {
            foreach (var (name, file) in Packages.Fonts) package.Add(name, File.ReadAllBytes(file));
        });
    }

    private Bundle Interface()
    {
        var sprites = project.At("content/art/sprites.tsv");
        return new Bundle("ui", [sprites, project.At("package-lock.json"), .. project.Code("Paint", "Kit", "Sheets")],
            package => Atlas.Make(package, "ui", [.. Row.Read(sprites)]));
    }

    private Bundle HeroIcons() => Drawn("hero_icon", "people.tsv", ["Paint", "People"], (package, row) =>
        package.Add($"Assets/UI/CharacterIcon/{row.Name}", People.Paintings.Icon(Person.Read(row))));

    /// <summary>The paintings have an alpha of their own, so their masks are plain white.</summary>
    private Bundle Paintings() => Drawn("paintings", "people.tsv", ["Paint", "People"], (package, row) =>
    {
        var look = Person.Read(row).Look;
        var painting = row.Name == "hero0" ? People.Paintings.Silhouette(look) : People.Paintings.Full(look);
        package.Add($"s_UI_CharacterPaint/{row.Name}", painting);
        package.Add($"s_UI_CharacterPaintMask/{row.Name}", Marks.White().ToBitmap());
    }) with { Folders = ["s_UI_CharacterPaint", "s_UI_CharacterPaintMask"] };

    /// <summary>Pictures asked for one by one, each at the path that stands in the list.</summary>
    private Bundle Icons()
    {
        var folders = File.ReadLines(project.At("content/art/icons.tsv"))
            .Where(line => line.Contains('/') && line[0] != '#').Select(line => line[..line.IndexOf('/')]).Distinct();
        return Drawn("icons", "icons.tsv", ["Paint", "Kit"], (package, row) =>
            package.Add(row.Name, Rules.Read(row.Value, row.File, row.Line).ToBitmap()))
            with { Folders = [.. folders] };
    }

    private Bundle Backgrounds() => new("backgrounds", [.. ScenePaths()], package =>
        AddScenes(package, row => row.Name.Contains('/'))) { Folders = ["s_UI_BackgroundTexture"] };

    /// <summary>What the game asks for by a bare name: files of its own, and the pictures of the first screens.</summary>
    private Bundle Resources()
    {
        var files = project.Files("content/resources");
        return new Bundle("resources", [.. files, .. ScenePaths()], package =>
        {
            AddFiles(package, "content/resources", files, path => path);
            AddScenes(package, row => !row.Name.Contains('/'));
        });
    }

    private IEnumerable<string> ScenePaths() =>
    [
        project.At("content/art/scenes.tsv"), project.At("content/art/people.tsv"),
        .. project.Code("Paint", "People", "Places", "Sheets", "Solids"),
    ];

    private void AddScenes(Package package, Func<Row, bool> wanted)
    {
        var people = Row.Read(project.At("content/art/people.tsv")).Select(Person.Read).ToDictionary(p => p.Name, p => p.Look);
        Work.Each(Row.Read(project.At("content/art/scenes.tsv")).Where(wanted),
            row => package.Add(row.Name + ".webp", Scene.Draw(row, people)));
    }

    /// <summary>Figures in the own camp's colours; a colour map turns them into the enemy's.</summary>
    private Bundle Soldiers() => new("characters", [.. project.Code("Paint", "Solids")], package =>
    {
        (string Name, Troop Kind)[] kinds =
        [
            ("Archer", Troop.Archer), ("Cavalry", Troop.Cavalry), ("Crossbowman", Troop.Crossbow),
            ("Elephant", Troop.Elephant), ("Infantry", Troop.Infantry), ("SwordShield", Troop.Shield),
        ];
        foreach (var (name, kind) in kinds)
            Figures.Add(package, name, (solid, move, phase) =>
                Solids.Soldiers.Build(solid, kind, Palette.OwnCamp, move, phase));
        package.Add("Character2d/ColorMap", Figures.ColorMap());
    }) { Folders = ["Character2d"] };

    /// <summary>A bundle of pictures drawn from a list, row by row.</summary>
    private Bundle Drawn(string name, string list, string[] code, Action<Package, Row> draw)
    {
        var file = project.At("content/art/" + list);
        return new Bundle(name, [file, project.At("package-lock.json"), .. project.Code([.. code, "Sheets"])],
            package => Work.Each(Row.Read(file), row => draw(package, row)));
    }

    /// <summary>A bundle of files as they stand.</summary>
    private Bundle Files(string name, string folder, Func<string, string> rename)
    {
        var files = project.Files(folder);
        return new Bundle(name, files, package => AddFiles(package, folder, files, rename));
    }

    private void AddFiles(Package package, string folder, string[] files, Func<string, string> rename)
    {
        var root = project.At(folder);
        foreach (var file in files)
            package.Add(rename(Path.GetRelativePath(root, file).Replace('\\', '/')), File.ReadAllBytes(file));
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
