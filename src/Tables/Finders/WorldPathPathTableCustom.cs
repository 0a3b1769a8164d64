namespace Hufu.Tables;

public static partial class WorldPathPathTableCustom
{
    /// <summary>Returns the road between two waypoints, in either direction.</summary>
    public static WorldPathPathData? findByWaypoint(this WorldPathPathTable table, int point1, int point2)
    {
        foreach (var row in table)
        {
            if ((row.StartPoint == point1 && row.EndPoint == point2) || (row.StartPoint == point2 && row.EndPoint == point1))
                return row;
        }

        return null;
    }

    /// <summary>Returns the roads that begin or end at a waypoint. Leaves out roads that are disabled in the table.</summary>
    public static List<WorldPathPathData> findByWaypoint(this WorldPathPathTable table, int point) =>
        table.filter(row => row.InUse && (row.StartPoint == point || row.EndPoint == point));
}
