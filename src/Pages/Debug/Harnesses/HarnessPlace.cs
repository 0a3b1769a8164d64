namespace Hufu.Pages.Debug;

/// <summary>The environment in which a harness runs. With a harness, developers try out one part of the game.</summary>
public enum HarnessPlace
{
    /// <summary>An empty scene. The design tables are loaded, pages can be opened and an account is signed in, but no game is running.</summary>
    Room,

    /// <summary>The normal game, after the player has signed in and entered the world.</summary>
    World,

    /// <summary>A battle without a server.</summary>
    Battle,
}
