namespace Hufu.Tables;

/// <summary>
/// Rows of one kind that the game server pushed to the client. They outlive every reload of the design files, and serve
/// where those have no row of their own.
/// </summary>
public sealed class ServerTable<TRow> : Table<TRow> where TRow : class
{
    public static ServerTable<TRow> Instance { get; } = new();
}
