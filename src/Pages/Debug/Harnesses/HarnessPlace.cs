namespace Hufu.Pages.Debug;

/// <summary>The environment in which a harness runs.</summary>
public enum HarnessPlace
{
    /// <summary>An empty scene with pages, tables and a signed-in account, but without a running game.</summary>
    Room,

    /// <summary>The running game of the signed-in player.</summary>
    World,

    /// <summary>A battle without a server.</summary>
    Battle,
}
