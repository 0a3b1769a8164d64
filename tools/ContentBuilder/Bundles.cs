using System.Text;
using Hufu.ContentBuilder.Battles;
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Duels;
using Hufu.ContentBuilder.Home;
using Hufu.ContentBuilder.Kit;
using Hufu.ContentBuilder.Maps;
using Hufu.ContentBuilder.Music;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Places;
using Hufu.ContentBuilder.Sheets;
using Hufu.ContentBuilder.Sieges;
using Hufu.ContentBuilder.Solids;
using Hufu.ContentBuilder.Sounds;
using Hufu.ContentBuilder.Stories;
using Hufu.ContentBuilder.Towns;
using Hufu.ContentBuilder.World;
using SkiaSharp;

namespace Hufu.ContentBuilder;

/// <summary>Defines all bundles and their content. The names under which the game finds its assets are decided here only.</summary>
public sealed class Bundles(Project project)
{
    private const string LayoutFile = "content/world/layout.json";

    /// <summary>Portrait ids of the leaders whose soldiers wear yellow turbans.</summary>
    private static readonly int[] yellowTurbans = [201, 207, 208, 209];

    /// <summary>
    /// The colors in which the player's camp and its soldiers are painted, one color for each country. <c>Ending</c> is the end of the picture names:
    /// an underscore and the country's id. The pictures for Wei have no such ending. Players without a country also see the pictures for Wei.
    /// </summary>
    private static readonly (string Ending, SKColor Color)[] camps = [("", Faction.Wei.Color), ("_5", Faction.Shu.Color), ("_6", Faction.Wu.Color)];

    private readonly Orchestra orchestra = new(project);

    /// <summary>The tables with the positions where the game places objects on the world map. The land is made level at these positions.</summary>
    private string[] PlaceTables =>
        [project.At("content/tables/default/resource_worldposition_table.txt"), project.At("content/tables/default/resource_playerposition_table.txt")];

    public IReadOnlyList<Bundle> All() =>
    [
        Fonts(),
        Interface(),
        HeroIcons(),
        Paintings(),
        Icons(),
        Soldiers(),
        Models(),
        Heads(),
        Sounds(),
        Backgrounds(),
        Stories(),
        Resources(),
        Files("parts", "content/parts", path => path),
        Files("effects", "content/effects", path => path),
        Files("data", "content/tables", TablePath),
        Files("lua", "content/scripts", path => "Assets/lua/" + path + ".txt"),
        World(),
        Land(),
        Maps(),
        BattleGrounds(),
        BattleEffects(),
        Duel(),
        HomeCamp(),
        Towns(),
        TownViews(),
        Sieges(),
        .. Pieces(),
        .. Singles("content/pages", "*.ui", "page_"),
        .. Singles("content/scenes", "*.scene", ""),
    ];

    /// <summary>Returns the bundle with the fonts and with NOTICE.txt, which names the authors and licences of all third-party work.</summary>
    private Bundle Fonts()
    {
        string[] sources =
        [
            project.At("package-lock.json"), project.At("tools/ContentBuilder/Paint/Packages.cs"),
            Notice.SourceOf(project), project.At("tools/ContentBuilder/Notice.cs"), project.At("tools/ContentBuilder/LibraryLicences.cs"),
            project.At("Directory.Packages.props"), .. Directory.EnumerateFiles(project.At("content/licences")),
        ];
        return new Bundle("fonts", sources, package =>
        {
            foreach (var (name, file) in Packages.Fonts)
                package.Add(name, File.ReadAllBytes(file));
            package.Add(Notice.FileName, Notice.Write(project));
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

    /// <summary>
    /// Returns the bundle with the large paintings of people, and a mask for each painting. The game can use a mask to hide parts of a painting. In
    /// these paintings, nothing needs to be hidden. So all masks are plain white, which hides nothing.
    /// </summary>
    private Bundle Paintings() => Drawn("paintings", "people.tsv", ["Paint", "People"], (package, row) =>
    {
        var look = Person.Read(row).Look;
        var painting = row.Name == "hero0" ? People.Paintings.Silhouette(look) : People.Paintings.Full(look);
        package.Add($"s_UI_CharacterPaint/{row.Name}", painting);
        package.Add($"s_UI_CharacterPaintMask/{row.Name}", Marks.White().ToBitmap());
    }) with { Folders = ["s_UI_CharacterPaint", "s_UI_CharacterPaintMask"] };

    /// <summary>Returns the bundle with the pictures that the game loads one by one, such as items. Their paths are listed in icons.tsv.</summary>
    private Bundle Icons()
    {
        var list = project.At("content/art/icons.tsv");
        string[] sources = [list, project.At("content/art/people.tsv"), project.At("package-lock.json"), .. project.Code("Paint", "People", "Kit", "Sheets")];
        return new Bundle("icons", sources, package =>
        {
            var people = Everybody().ToDictionary(person => person.Name);
            Work.Each(Row.Read(list), row => package.Add(row.Name, Rules.Read(row.Value, row.File, row.Line, people).ToBitmap()));
        }) { Folders = ListedFolders("icons.tsv") };
    }

    private Bundle Models() => Drawn("models", "models.tsv", ["Paint", "Solids"], (package, row) =>
        package.Add(row.Name + ".model", ModelRules.Make(row))) with { Folders = ListedFolders("models.tsv") };

    /// <summary>
    /// Returns the bundle with the 3D models of heroes' heads, which are shown in battle. Each head has the same name as the hero's painting.
    /// </summary>
    private Bundle Heads() => Drawn("heads", "people.tsv", ["Paint", "People", "Solids"], (package, row) =>
        package.Add($"HeroHead/{row.Name}.model", ModelRules.MakeHead(Person.Read(row)))) with { Folders = ["HeroHead"] };

    /// <summary>Returns the first folder of each path in a list, without duplicates.</summary>
    private string[] ListedFolders(string list) =>
    [
        .. File.ReadLines(project.At("content/art/" + list)).Where(line => line.Length > 0 && line[0] != '#')
            .Select(line => line.Split('\t')[0]).Where(path => path.Contains('/')).Select(path => path[..path.IndexOf('/')]).Distinct(),
    ];

    private Bundle Backgrounds() => new("backgrounds", [.. ScenePaths()], package =>
        AddScenes(package, row => row.Name.Contains('/'))) { Folders = ListedFolders("scenes.tsv") };

    /// <summary>
    /// Returns the bundle with the pictures of stories. It also contains the layout of the two doors that close over the screen before a duel.
    /// </summary>
    private Bundle Stories()
    {
        var list = project.At("content/art/stories.tsv");
        var files = project.Files("content/resources/UI");
        return new Bundle("stories", [list, .. files, project.At(LayoutFile), .. ScenePaths(), .. project.Code("World", "Stories")], package =>
        {
            AddFiles(package, "content/resources", files, path => path);
            var pictures = new StoryPictures(WorldLayout.Read(project.At(LayoutFile)), Looks());
            Work.Each(Row.Read(list), row => pictures.Add(package, row));
        }) { Folders = ListedFolders("stories.tsv") };
    }

    private IEnumerable<Person> Everybody() => Row.Read(project.At("content/art/people.tsv")).Select(Person.Read);

    private Dictionary<string, HeroLook> Looks() => Everybody().ToDictionary(person => person.Name, person => person.Look);

    /// <summary>
    /// Returns the bundle for everything that belongs to no other bundle, such as the program's icon and the background of the login page. The game
    /// looks for an asset in this bundle if no other bundle contains the asset's folder.
    /// </summary>
    private Bundle Resources()
    {
        var files = project.Files("content/resources").Except(project.Files("content/resources/UI")).ToArray();
        var texts = project.Files("content/tables/default", "localization_*_table.txt");
        return new Bundle("resources", [.. files, .. texts, .. project.Code("Kit"), .. ScenePaths()], package =>
        {
            AddFiles(package, "content/resources", files, path => path);
            foreach (var file in texts)
                package.Add($"UpdaterUIText_{Path.GetFileName(file).Split('_')[1]}.txt", UpdaterTexts(file));
            package.Add("Splash", Marks.Splash().ToBitmap());
            package.Add("Icon", Marks.Seal("虎", 60, Palette.Cinnabar).ToBitmap());
            AddScenes(package, row => !row.Name.Contains('/'));
        });
    }

    /// <summary>
    /// Returns the texts for the page that updates the game's files. They aren't in the tables, because the tables may be outdated while this page is
    /// open.
    /// </summary>
    private static byte[] UpdaterTexts(string table) => Encoding.UTF8.GetBytes(
        string.Join('\n', File.ReadLines(table).Where(line => line.StartsWith("LOC_UPDATERUI_") || line.StartsWith("LOC_UI_VERSIONUI_"))));

    private IEnumerable<string> ScenePaths() =>
    [
        project.At("content/art/scenes.tsv"), project.At("content/art/people.tsv"),
        .. project.Code("Paint", "People", "Places", "Sheets", "Solids"),
    ];

    private void AddScenes(Package package, Func<Row, bool> wanted)
    {
        var people = Looks();
        Work.Each(Row.Read(project.At("content/art/scenes.tsv")).Where(wanted),
            row => package.Add(row.Name + ".webp", Scene.Draw(row, people)));
    }

    /// <summary>
    /// Returns the bundle with the pictures of soldiers. All soldiers are drawn in the player's color. The bundle also contains color maps, which the
    /// game uses to recolor the enemy's soldiers.
    /// </summary>
    private Bundle Soldiers() => new("characters", [.. project.Code("Paint", "Solids")], package =>
    {
        (string Name, Troop Kind)[] kinds =
        [
            ("Archer", Troop.Archer), ("Cavalry", Troop.Cavalry), ("Crossbowman", Troop.Crossbow),
            ("Elephant", Troop.Elephant), ("Infantry", Troop.Infantry), ("SwordShield", Troop.Shield),
        ];
        foreach (var (name, kind) in kinds)
        {
            Figures.Add(package, name, (solid, move, phase) =>
                Solids.Soldiers.Build(solid, kind, Palette.OwnCamp, move, phase));
        }

        package.Add("Character2d/ColorMap", Figures.ColorMap());
        foreach (var leader in yellowTurbans)
            package.Add($"Character2d/ColorMap{leader}", Figures.YellowTurbans());
    }) { Folders = ["Character2d"] };

    /// <summary>
    /// Returns the bundle with data about the world, such as the heights of the ground, the positions of sounds, and which parts of the land are
    /// visible from where. The land itself is in another bundle.
    /// </summary>
    private Bundle World()
    {
        var files = project.Files("content/world");
        return new Bundle("world", [.. files, .. PlaceTables, .. project.Code("Paint", "World")], package =>
        {
            AddFiles(package, "content/world", files, path => path);
            var layout = WorldLayout.Read(project.At(LayoutFile));
            var terrain = new Terrain(layout, Clearings.Read(PlaceTables));
            package.Add("land.height", HeightFile.Write(terrain));
            package.Add("bridges.txt", Crossing.WriteBridges(terrain.Crossings));
            package.Add("sounds.txt", SoundPlaces.Write(terrain));
            package.Add("Cloud", CloudPicture.Draw());
            for (var frame = 0; frame < WakePicture.Frames; frame++)
                package.Add($"Wake{frame}", WakePicture.Draw(frame));
            Undergrowth.Add(package, terrain);
            package.Add("mountains.txt", terrain.Peaks.Write());
            for (var level = 0; level < layout.Cameras.Length; level++)
                package.Add($"WorldPVS_Low/CameraConfigPVS_{level}.txt", SeenBlocks.Write(layout, level));
        }) { Folders = ["WorldPVS_Low"] };
    }

    /// <summary>
    /// Returns the bundle with the land of the world. The land is split into blocks, which are numbered row by row from the south-west corner.
    /// </summary>
    private Bundle Land()
    {
        string[] sources = [project.At(LayoutFile), .. PlaceTables, .. project.Code("Paint", "Solids", "World")];
        return new Bundle("worldblock_share", sources, package =>
        {
            var terrain = new Terrain(WorldLayout.Read(project.At(LayoutFile)), Clearings.Read(PlaceTables));
            var columns = terrain.Ground.Columns;
            var rows = terrain.Ground.Rows;
            var margin = terrain.Ground.Margin;
            Work.For(columns * rows, id => package.Add($"WorldTerrain/WorldBlock_{id}.model",
                ModelFile.Write(new LandBlock(terrain, id % columns - margin, id / columns - margin).Build(), terrain.Ground.BlockSize * LandBlock.Reach, isLand: true)));
        }) { Folders = ["WorldTerrain"] };
    }

    /// <summary>Returns the bundle with the maps for pages: the map of the world, the area of each city, and the land of each country.</summary>
    private Bundle Maps()
    {
        var forces = project.At("content/tables/default/force_force_table.txt");
        string[] sources = [project.At(LayoutFile), forces, .. project.Code("Paint", "Places", "Solids", "World", "Maps")];
        return new Bundle("maps", sources, package =>
        {
            var layout = WorldLayout.Read(project.At(LayoutFile));
            var owners = WorldMap.Owners(layout);
            var terrain = new Terrain(layout);
            new RealmPainting(terrain, layout).AddTo(package);
            package.Add("WorldMap/Areas", WorldMap.Areas(owners));
            package.Add("WorldMap/WarArrow", MapSigns.WarArrow());
            Work.Each(File.ReadLines(forces).Skip(1).Select(line => line.Split('\t')), force =>
            {
                var name = $"Tutorial/Force{force[0].PadLeft(3, '0')}_Block";
                var color = SKColor.Parse(force[11].Trim('[', ']'));
                var cities = force[3].Split(',').Select(int.Parse).ToHashSet();
                package.Add(name, WorldMap.Region(owners, cities, color, false));
                package.Add(name + "_2", WorldMap.Region(owners, cities, color, true));
            });
        }) { Folders = ["WorldMap", "Tutorial"] };
    }

    /// <summary>
    /// Returns the bundle with the ground and the map of each battlefield. Both are drawn from the file that also defines the obstacles for the
    /// battle.
    /// </summary>
    private Bundle BattleGrounds()
    {
        var fields = project.Files("content/resources/Battle", "Battle*.json");
        return new Bundle("battlegrounds", [.. fields, .. project.Code("Paint", "Solids", "Battles")],
            package => Work.Each(fields, field => Battlefields.Add(package, field))) { Folders = ["BattleGround", "BattleMap"] };
    }

    private Bundle Duel()
    {
        var people = project.At("content/art/people.tsv");
        return new Bundle("duel", [people, .. project.Code("Paint", "People", "Solids", "Duels")],
            package => DuelModels.Add(package, Row.Read(people).Select(Person.Read))) { Folders = ["s_Model", "s_VS_Weapon", "DuelGround"] };
    }

    private Bundle BattleEffects()
    {
        var effects = project.At("content/battle/effects.txt");
        return new Bundle("battleeffects", [effects, project.At("package-lock.json"), .. project.Code("Paint", "Solids", "Battles")], package =>
        {
            package.Add("BattleSfx/effects.txt", File.ReadAllBytes(effects));
            BattleMarks.Add(package);
            BakedHorseman.Add(package);
        }) { Folders = ["BattleSfx"] };
    }

    private Bundle HomeCamp() => new("camp", [.. project.Code("Paint", "Solids", "Home")], package =>
    {
        foreach (var (ending, color) in camps)
        {
            CampViews.AddYard(package, color, ending);
            CampFigures.Add(package, "soldiers" + ending, CampSoldiers.Clips(color));
        }

        CampViews.AddValley(package);
        CampFigures.Add(package, "people", CampPeople.Clips);
    }) { Folders = ["CampView"] };

    private Bundle Towns() => new("towns", TownSources(), package =>
    {
        Work.Each(project.Files("content/towns"), plan => TownFiles.Add(package, plan));
        TownFiles.AddMovers(package);
    }) { Folders = ["Town"] };

    /// <summary>Returns the bundle with close-up pictures of the buildings in towns. Each picture is the background of the building's page.</summary>
    private Bundle TownViews() => new("townviews", TownSources(), package =>
    {
        foreach (var plan in project.Files("content/towns"))
            TownFiles.AddViews(package, plan);
    }) { Folders = ["TownView"] };

    /// <summary>Returns the bundle with the ground of each siege and the models on it.</summary>
    private Bundle Sieges()
    {
        var paths = project.At("content/tables/default/worldwarscenepath_path_table.txt");
        return new Bundle("sieges", [paths, .. project.Code("Paint", "Solids", "Towns", "Sieges")], package =>
        {
            Work.Each(SiegePlan.Read(paths), plan => SiegeFiles.AddGround(package, plan));
            SiegeFiles.AddModels(package);
        }) { Folders = ["SiegeGround", "WorldWar"] };
    }

    private string[] TownSources() => [.. project.Files("content/towns"), .. project.Code("Paint", "Sheets", "Solids", "Towns")];

    private Bundle Sounds()
    {
        var effects = project.At("content/sounds/effects.tsv");
        var voices = project.At("content/sounds/voices.tsv");
        var players = project.At("content/sounds/band.tsv");
        return new Bundle("sounds", [effects, voices, players, project.At("package-lock.json"), .. project.Code("Sounds", "Music")], package =>
        {
            var sounds = new Effects(orchestra.Band);
            Work.Each(Row.Read(effects), row => package.Add($"Sounds/{row.Name}.wav", sounds.Make(row)));
            Work.Each(Row.Read(voices), row => package.Add($"HeroUISounds/{row.Name}.wav", sounds.Make(row)));
        }) { Folders = ["Sounds", "HeroUISounds"] };
    }

    /// <summary>Returns one bundle for each piece of music, so that a change to one piece doesn't affect the others.</summary>
    private IEnumerable<Bundle> Pieces() =>
        orchestra.Pieces.Select(piece => new Bundle("music_" + piece.ToLowerInvariant(), orchestra.SourcesOf(piece),
            package => package.Add($"Sounds/{piece}.opus", orchestra.Pack(piece))));

    /// <summary>Returns a bundle with a picture or model for each row of a list file.</summary>
    /// <param name="list">Name of the list file.</param>
    /// <param name="code">Folders with the drawing code. If this code changes, the bundle is built again.</param>
    /// <param name="draw">Draws the picture or model for a row, and adds it to the package.</param>
    private Bundle Drawn(string name, string list, string[] code, Action<Package, Row> draw)
    {
        var file = project.At("content/art/" + list);
        return new Bundle(name, [file, project.At("package-lock.json"), .. project.Code([.. code, "Sheets"])],
            package => Work.Each(Row.Read(file), row => draw(package, row)));
    }

    /// <summary>Returns a bundle with copies of all files in a folder.</summary>
    /// <param name="rename">Returns the path in the bundle for a path relative to the folder.</param>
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

    /// <summary>
    /// Returns one bundle for each file in a folder. The name of each bundle is the prefix, followed by the file's name in lower case.
    /// </summary>
    private IEnumerable<Bundle> Singles(string folder, string pattern, string prefix) =>
        from file in project.Files(folder, pattern)
        select new Bundle(prefix + Path.GetFileNameWithoutExtension(file).ToLowerInvariant(), [file],
            package => package.Add(Path.GetFileName(file), File.ReadAllBytes(file)));

    /// <summary>
    /// Returns the path of a table in its bundle. Tables for one season are in a folder such as "season_2". All other tables are in the folder
    /// "default", which is added if the given path has no folder.
    /// </summary>
    private static string TablePath(string path) =>
        "Assets/DesignData/g/" + (path.Contains('/') ? path : "default/" + path);
}
