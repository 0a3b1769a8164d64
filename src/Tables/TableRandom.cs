namespace Hufu.Tables;

/// <summary>Draws random numbers, for example to pick a row of a table. Tests and benchmarks can replace the generator.</summary>
public static class TableRandom
{
    /// <summary>Returns a random integer. The first argument is the smallest possible value, the second one is the exclusive upper limit.</summary>
    public static Func<int, int, int> Range { get; set; } = Random.Shared.Next;
}
