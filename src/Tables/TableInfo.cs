namespace Hufu.Tables;

/// <summary>One entry of the list of all design tables.</summary>
/// <param name="Table">The table class.</param>
/// <param name="Row">Its row class.</param>
/// <param name="Batch">The step of the start-up load that reads the table; 0 when it is read at its first use.</param>
/// <param name="Place">The place inside the batch.</param>
/// <param name="IsNeeded">True when there is no game to enter without its rows.</param>
/// <param name="Create">Makes an empty table.</param>
/// <param name="Reload">Reads the client's table anew.</param>
public sealed record TableInfo(Type Table, Type Row, int Batch, int Place, bool IsNeeded, Func<IDesignTable> Create, Func<IDesignTable> Reload);
