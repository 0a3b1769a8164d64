namespace Hufu.Tables;

/// <summary>Describes a design table and when it is loaded.</summary>
/// <param name="Row">The class of the table's rows.</param>
/// <param name="Batch">Number of the batch in which the table is loaded each time the player enters the game. 0 if the table is only loaded when it
/// is first used.</param>
/// <param name="Place">The table's position in the loading order of its batch.</param>
/// <param name="IsNeeded">Whether the player can't enter the game if this table is missing.</param>
/// <param name="Create">Creates an empty table.</param>
/// <param name="Reload">Reads the client's table again from its file, and returns the new table.</param>
public sealed record TableInfo(Type Table, Type Row, int Batch, int Place, bool IsNeeded, Func<IDesignTable> Create, Func<IDesignTable> Reload);
