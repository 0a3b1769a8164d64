namespace Hufu.Tables;

/// <summary>What all tables share: the list of actions that drops the client's tables together.</summary>
public abstract class TableBase
{
    private static readonly List<Action> clearFunctions = [];
    private static readonly List<Action> lastingClearFunctions = [];

    /// <summary>Adds an action for the next <see cref="ClearInstances"/>; caches that hold rows register here too.</summary>
    public static void AddClearInstanceDelegate(Action action) => clearFunctions.Add(action);

    /// <summary>Drops every registered table; the next use of one reads its file again.</summary>
    public static void ClearInstances() => RunAndForget(clearFunctions);

    /// <summary>Drops the texts as well: they come from another source from now on.</summary>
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
