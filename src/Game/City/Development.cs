using Hufu.Tables;

namespace Hufu.Game.City;

/// <summary>How far a city has come in one field: its level, and so many points of so many.</summary>
public readonly record struct Development(int Level, int Points, int Total)
{
    public float Share => Total > 0 ? Math.Min((float)Points / Total, 1) : 0;

    /// <summary>No level comes after it.</summary>
    public bool IsHighest => Level == Top.Level;

    private static WorldCityDevelopmentLevelTable Levels => WorldCityDevelopmentLevelTable.Instance;

    private static WorldCityDevelopmentLevelData Top => Levels.row(Levels.NumRows - 1);

    /// <summary>Counted from the beginning of the level; beyond the last one there is always a point to go.</summary>
    public static Development Of(int points) => Levels.findByExp(points) is { } row ? Within(row, points) : new(Top.Level, points, points + 1);

    /// <summary>The same, but points outside of all levels count as the nearest that are in one.</summary>
    public static Development Capped(int points) => Of(Math.Clamp(points, 0, Top.Exp[1] - 1));

    /// <summary>Soldiers are counted from none.</summary>
    public static Development OfReserve(int soldiers) =>
        Levels.findByExp(soldiers) is { } row ? new(row.Level, soldiers, row.Exp[1]) : new(Top.Level, soldiers, soldiers);

    public override string ToString() => $"{Points}/{Total}";

    private static Development Within(WorldCityDevelopmentLevelData row, int points) => new(row.Level, points - row.Exp[0], row.Exp[1] - row.Exp[0]);
}
