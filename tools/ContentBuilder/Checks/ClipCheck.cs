using Hufu.Engine;

namespace Hufu.ContentBuilder.Checks;

/// <summary>Checks that the paths in animation clips lead to nodes. The game skips a path that leads nowhere, so nobody would notice it.</summary>
internal static class ClipCheck
{
    private const string Clips = "parts/clips.txt";

    public static void Run(Content content)
    {
        var file = Path.Combine(content.Folder, Clips);
        if (!File.Exists(file))
            return;
        var layouts = new Layouts(content.Folder);
        var players = new List<string>();
        foreach (var (index, line) in File.ReadAllLines(file).Index())
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words is ["clip", var names, ..])
                players = [.. names.Split(',')];
            if (words is not [var path, ..] || path[0] == '#' || path is "clip" or "call" or ".")
                continue;
            foreach (var name in players.Where(name => !layouts.Lead(name, path)))
                content.ReportFile(Clips, index + 1, 0, $"{path} leads nowhere in {name}");
        }
    }

    /// <summary>The nodes of all layout files.</summary>
    private sealed class Layouts
    {
        private readonly Dictionary<string, LayoutLine> parts;
        private readonly Dictionary<string, Spot> pages;
        private readonly List<Spot> spots = [];

        public Layouts(string folder)
        {
            parts = Read(folder, "parts", "*.ui");
            pages = Read(folder, "pages", "*.ui").ToDictionary(static page => page.Key, page => Build(page.Value));
            foreach (var scene in Read(folder, "scenes", "*.scene").Values)
                Build(scene);
            foreach (var part in parts)
                Build(new LayoutLine(part.Value.File, part.Value.Number, part.Key));
        }

        /// <summary>
        /// Returns whether a clip can play a path. A clip with a name like "PageX#show" belongs to that page. Any node could play the others.
        /// </summary>
        public bool Lead(string clip, string path)
        {
            var names = path.Split('/');
            return pages.TryGetValue(clip.Split('#')[0], out var page) ? page.Leads(names) : spots.Exists(spot => spot.Leads(names));
        }

        private static Dictionary<string, LayoutLine> Read(string folder, string kind, string files) =>
            Directory.EnumerateFiles(Path.Combine(folder, kind), files).ToDictionary(
                static file => Path.GetFileNameWithoutExtension(file),
                static file => LayoutParser.Parse(file, File.ReadAllText(file)));

        private Spot Build(LayoutLine line)
        {
            var part = parts.TryGetValue(line.Kind, out var source) ? LayoutParts.Fill(source, line) : null;
            var guests = line.Children;
            if (part != null && HasSlot(part))
                guests = [];
            var seated = line.Has("slot") ? line.UsedBy!.Children : [];
            var name = line.Value("name") ?? (line.Name.Length > 0 ? line.Name : line.Kind);
            var spot = new Spot(name, [.. (part?.Children ?? []).Concat(guests).Concat(seated).SelectMany(Flatten).Select(Build)]);
            spots.Add(spot);
            return spot;
        }

        /// <summary>Rows and columns only arrange the nodes below them, and are no nodes themselves.</summary>
        private static IEnumerable<LayoutLine> Flatten(LayoutLine line) => line.Kind switch
        {
            "row" or "col" or "cells" => line.Children.SelectMany(Flatten),
            "ref" => [],
            _ => [line],
        };

        private static bool HasSlot(LayoutLine line) => line.Children.Exists(static child => child.Has("slot") || HasSlot(child));
    }

    /// <summary>A node with the nodes below it.</summary>
    private sealed record Spot(string Name, List<Spot> Below)
    {
        public bool Leads(ReadOnlySpan<string> path)
        {
            foreach (var child in Below)
            {
                if (child.Name == path[0] && (path.Length == 1 || child.Leads(path[1..])))
                    return true;
            }

            return false;
        }
    }
}
