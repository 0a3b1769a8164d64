namespace Hufu.Pages.Debug;

/// <summary>The environment in which a harness runs. With a harness, developers try out one part of the game.</summary>
public enum HarnessPlace
{
    /// <summary>An empty scene with pages, tables and a signed-in account, but without a running game.</summary>
    Room,

    /// <summary>The normal game, after the player has signed in and entered the world.</summary>
    World,

    /// <summary>A battle without a server.</summary>
    Battle,
}
