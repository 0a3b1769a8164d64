namespace Hufu.Pages.Debug;

/// <summary>What a harness has around it.</summary>
public enum HarnessPlace
{
    /// <summary>Pages, tables and a signed-in account, but no game.</summary>
    Room,

    /// <summary>The running game, of whoever is signed in.</summary>
    World,

    /// <summary>A battle that needs no server.</summary>
    Battle,
}
