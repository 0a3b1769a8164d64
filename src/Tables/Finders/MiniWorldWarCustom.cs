using System.Globalization;

namespace Hufu.Tables;

public static partial class MiniWorldWarCustom
{
    private const string EnemySide = "2";

    /// <summary>Returns the ids of the enemies in a mini war, in the order in which the war's script creates them.</summary>
    public static List<int> getEnemyById(this MiniWorldWarMiniTable table, int id)
    {
        var enemies = new List<int>();
        foreach (var fields in EntriesOf(table, id, MiniWorldWarEventType.CREATE_AGENT))
        {
            if (fields.Length >= 4 && TryInt(fields[1], out var enemy) && fields[0].Trim() == EnemySide)
                enemies.Add(enemy);
        }

        return enemies;
    }

    /// <summary>
    /// Returns the rotation of a building in a mini war, in degrees. If several rows of the table place this building, the last row counts. If no row
    /// does, returns 0.
    /// </summary>
    public static float getBuildingAngle(this MiniWorldWarMiniTable table, int id, int force, WorldWarSceneBuildingType type, int block)
    {
        var angle = 0f;
        foreach (var row in table.findByIdAEid(id, MiniWorldWarEventType.CREATE_BUILDING))
        {
            var place = EntriesOf(row).FirstOrDefault(fields => fields.Length >= 5
                && Int(fields[0]) == force && Int(fields[1]) == (int)type && Int(fields[2]) == block);
            if (place != null)
                angle = float.Parse(place[4], CultureInfo.InvariantCulture);
        }
        return angle;
    }

    private static IEnumerable<string[]> EntriesOf(MiniWorldWarMiniTable table, int id, MiniWorldWarEventType type) =>
        table.findByIdAEid(id, type).SelectMany(EntriesOf);

    private static IEnumerable<string[]> EntriesOf(MiniWorldWarMiniData row) =>
        row.EventParam.Split(';').Select(entry => entry.Split(','));

    private static int Int(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private static bool TryInt(string text, out int number) => int.TryParse(text, CultureInfo.InvariantCulture, out number);
}
