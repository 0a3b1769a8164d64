namespace Hufu.Tables;

/// <summary>The generator that tables draw rows with; the client puts the engine's own here.</summary>
public static class TableRandom
{
    /// <summary>Draws a whole number from the first argument up to, but without, the second.</summary>
    public static Func<int, int, int> Range { get; set; } = Random.Shared.Next;
}
