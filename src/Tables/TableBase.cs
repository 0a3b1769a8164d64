namespace Hufu.Tables;

/// <summary>What all tables share: the list of actions that drops the client's tables together.</summary>
public abstract class TableBase
{
    private static readonly List<Action> clearFunctions = [];

    /// <summary>Adds an action for the next <see cref="ClearInstances"/>; caches that hold rows register here too.</summary>
    public static void AddClearInstanceDelegate(Action action) => clearFunctions.Add(action);

    /// <summary>Drops every registered table; the next use of one reads its file again.</summary>
    public static void ClearInstances()
    {
        var actions = clearFunctions.ToArray();
        clearFunctions.Clear();
        foreach (var action in actions)
            action();
    }
}
