namespace Hufu.Tables;

/// <summary>An entry in the list of all design tables.</summary>
/// <param name="Row">The row class of the table.</param>
/// <param name="Batch">The batch in which the table is loaded each time the player enters the game. 0 if the table is only loaded when it is first
/// used.</param>
/// <param name="Place">The position within the batch.</param>
/// <param name="IsNeeded">Whether the player can't enter the game without the table's rows.</param>
/// <param name="Create">Creates an empty table.</param>
/// <param name="Reload">Loads the table again for the client, and returns the new table.</param>
public sealed record TableInfo(Type Table, Type Row, int Batch, int Place, bool IsNeeded, Func<IDesignTable> Create, Func<IDesignTable> Reload);
