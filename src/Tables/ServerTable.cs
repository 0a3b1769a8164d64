namespace Hufu.Tables;

/// <summary>Rows that the game server has sent to the client. They are used where the design files have no matching row.</summary>
public sealed class ServerTable<TRow> : Table<TRow> where TRow : class
{
    public static ServerTable<TRow> Instance { get; } = new();
}
