namespace Hufu.Tables;

/// <summary>The base class of all tables. Its static methods drop all tables that the client has loaded, so that they are read again.</summary>
public abstract class TableBase
{
    private static readonly List<Action> clearFunctions = [];
    private static readonly List<Action> lastingClearFunctions = [];

    /// <summary>
    /// Adds an action that runs once, at the next call of <see cref="ClearInstances"/>. Every cache that contains table rows must register an action
    /// that clears it.
    /// </summary>
    public static void AddClearInstanceDelegate(Action action) => clearFunctions.Add(action);

    /// <summary>
    /// Removes the client's tables from memory, except the tables of localized texts. A removed table is read again when it is next used.
    /// </summary>
    public static void ClearInstances() => RunAndForget(clearFunctions);

    /// <summary>
    /// Drops all tables, including the localized texts, which <see cref="ClearInstances"/> keeps. Call this when the tables must be read from another
    /// source.
    /// </summary>
    internal static void ClearLastingInstances()
    {
        ClearInstances();
        RunAndForget(lastingClearFunctions);
    }

    private protected static void AddLastingClearDelegate(Action action) => lastingClearFunctions.Add(action);

    private static void RunAndForget(List<Action> actions)
    {
        var run = actions.ToArray();
        actions.Clear();
        foreach (var action in run)
            action();
    }
}
