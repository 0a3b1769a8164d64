using Hufu.Tables;

namespace Hufu.Game.City;

/// <summary>
/// A city's progress in one field of development: the level, the points collected since the level began, and the points needed to complete it.
/// </summary>
public readonly record struct Development(int Level, int Points, int Total)
{
    public float Share => Total > 0 ? Math.Min((float)Points / Total, 1) : 0;

    public bool IsHighest => Level == Top.Level;

    private static WorldCityDevelopmentLevelTable Levels => WorldCityDevelopmentLevelTable.Instance;

    private static WorldCityDevelopmentLevelData Top => Levels.row(Levels.NumRows - 1);

    /// <summary>
    /// Returns the level and the progress of a city that has collected the given number of points in total. At the highest level, the progress is
    /// never complete.
    /// </summary>
    public static Development Of(int points) => Levels.findByExp(points) is { } row ? Within(row, points) : new(Top.Level, points, points + 1);

    /// <summary>Like <see cref="Of"/>, but limits the points to the range covered by the levels.</summary>
    public static Development Capped(int points) => Of(Math.Clamp(points, 0, Top.Exp[1] - 1));

    /// <summary>
    /// Returns the level of a city's reserve of soldiers. In the result, <see cref="Points"/> is the number of all soldiers in the reserve. <see
    /// cref="Total"/> is the number at which the level is complete. When the highest level is complete, <see cref="Total"/> is the same as <see
    /// cref="Points"/>.
    /// </summary>
    public static Development OfReserve(int soldiers) =>
        Levels.findByExp(soldiers) is { } row ? new(row.Level, soldiers, row.Exp[1]) : new(Top.Level, soldiers, soldiers);

    public override string ToString() => $"{Points}/{Total}";

    private static Development Within(WorldCityDevelopmentLevelData row, int points) => new(row.Level, points - row.Exp[0], row.Exp[1] - row.Exp[0]);
}
