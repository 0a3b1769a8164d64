/*
 * Draws a number below the total weight and subtracts row weights in order until it falls below
 * zero.
 */
namespace Hufu.LocalServer.World;

/// <summary>Picks random rows according to their weights.</summary>
internal static class WeightedChoice
{
    public static TRow Pick<TRow>(this Random chance, IReadOnlyList<TRow> rows, Func<TRow, int> weight)
    {
        var left = chance.Next(rows.Sum(weight));
        return rows.FirstOrDefault(row => (left -= weight(row)) < 0) ?? rows[^1];
    }
}
