/*
 * Compares three design tables with the layout of the world and reports each difference through
 * Content. Run reads the layout once and passes it to three independent checks. Each check finds
 * its table by the name of its row type and does nothing if there is no such table. Waypoints and
 * roads are compared in both directions, borders only for the cities that they name. Tables hold
 * text, so ids from the layout go through Text before they are compared.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Hufu.ContentBuilder.World;
using Hufu.Tables;

namespace Hufu.ContentBuilder.Checks;

/// <summary>
/// Checks that the design tables contain the same cities and roads as content/world/layout.json, and the right length for each road.
/// </summary>
internal static class WorldCheck
{
    private const string LayoutFile = "world/layout.json";

    public static void Run(Content content)
    {
        var file = Path.Combine(content.Folder, LayoutFile);
        if (!File.Exists(file))
        {
            content.ReportFile(LayoutFile, 0, 0, "the world has no layout");
            return;
        }
        try
        {
            var layout = WorldLayout.Read(file);
            CheckWaypoints(content, layout);
            CheckRoads(content, layout);
            CheckBorders(content, layout);
        }
        catch (JsonException fault)
        {
            // JsonException counts lines and bytes from 0 and may lack both. Adding 1 makes the
            // position start at 1, and a missing position becomes 1, 1.
            content.ReportFile(LayoutFile, (int)(fault.LineNumber ?? 0) + 1, (int)(fault.BytePositionInLine ?? 0) + 1, fault.Message);
        }
    }

    private static void CheckWaypoints(Content content, WorldLayout layout)
    {
        if (content.FindByRow(nameof(WorldPathWaypointData)) is not { } waypoints)
            return;
        var known = layout.Waypoints.Select(waypoint => Text(waypoint.Id)).ToHashSet();
        foreach (var cell in waypoints.Cells(waypoints.IndexOf("ID")).Where(cell => !known.Contains(cell.Text)))
            content.Report(cell, $"the layout has no waypoint {cell.Text}");
        // The opposite direction: ids of the layout that have no row in the table. There is no
        // cell to point at, so the report names the layout file.
        foreach (var id in known.Where(id => !waypoints.Has("ID", id)))
            content.ReportFile(LayoutFile, 0, 0, $"no table knows waypoint {id}");
    }

    private static void CheckRoads(Content content, WorldLayout layout)
    {
        if (content.FindByRow(nameof(WorldPathPathData)) is not { } roads)
            return;
        // Both dictionaries need unique ids, because ToDictionary throws on a duplicate key.
        var places = layout.Waypoints.ToDictionary(waypoint => waypoint.Id, waypoint => new Vector2(waypoint.X, waypoint.Z));
        var known = layout.Roads.ToDictionary(road => Text(road.Id));
        for (var row = 0; row < roads.Rows; row++)
        {
            // A row gets at most one report. The length is only compared once the id and both ends
            // agree, since otherwise it would belong to a different road.
            var id = roads[row, "ID"];
            if (!known.TryGetValue(id.Text, out var road))
                content.Report(id, $"the layout has no road {id.Text}");
            else if (roads[row, "StartPoint"].Text != Text(road.Start) || roads[row, "EndPoint"].Text != Text(road.End))
                content.Report(id, $"in the layout road {id.Text} leads from {road.Start} to {road.End}");
            else
                CheckLength(content, roads[row, "Length"], [places[road.Start], .. road.Nodes.Select(node => new Vector2(node[0], node[1])), places[road.End]]);
        }
        foreach (var road in layout.Roads.Where(road => !roads.Has("ID", Text(road.Id))))
            content.ReportFile(LayoutFile, 0, 0, $"no table knows road {road.Id}");
    }

    private static void CheckLength(Content content, Cell length, Vector2[] nodes)
    {
        // Lengths are rounded up to whole numbers: 12.1 becomes "13", while exactly 12 stays "12".
        // The cell must hold the same text, so "13.0" would be reported.
        var wanted = Text((int)MathF.Ceiling(Curve.Length(nodes)));
        if (length.Text != wanted)
            content.Report(length, $"the layout makes this road {wanted} long");
    }

    private static void CheckBorders(Content content, WorldLayout layout)
    {
        if (content.FindByRow(nameof(WorldCityCityData)) is not { } cities)
            return;
        foreach (var border in layout.Borders)
        {
            // A border with two unknown cities gets two reports. Side 0 is skipped because it
            // stands for no city.
            foreach (var city in new[] { border.Left, border.Right }.Where(city => city != 0 && !cities.Has("ID", Text(city))))
                content.ReportFile(LayoutFile, 0, 0, $"border {border.Id} belongs to city {city}, which isn't there");
        }
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
