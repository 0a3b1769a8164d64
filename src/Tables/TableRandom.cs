namespace Hufu.Tables;

/// <summary>The random number generator of the tables. The client sets it to the engine's generator.</summary>
public static class TableRandom
{
    /// <summary>Returns a random integer. The first argument is the smallest possible value, the second one is the exclusive upper limit.</summary>
    public static Func<int, int, int> Range { get; set; } = Random.Shared.Next;
}
