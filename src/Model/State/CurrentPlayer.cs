namespace Hufu.Game.State;

/// <summary>
/// The data of the current player. Don't store this object: every login creates a new one, and so does restoring a lost connection.
/// </summary>
public static class CurrentPlayer
{
    /// <summary>The data of the current player. Don't store this object: every login creates a new one.</summary>
    public static PlayerData Player => PlayerData.Instance;
}
