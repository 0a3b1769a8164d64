namespace Hufu.Game.State;

/// <summary>Lets all code write <c>Player</c> instead of <c>PlayerData.Instance</c>.</summary>
public static class CurrentPlayer
{
    /// <summary>The data of the current player. Don't store this object: every login and every restored connection creates a new one.</summary>
    public static PlayerData Player => PlayerData.Instance;
}
