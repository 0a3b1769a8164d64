namespace Hufu.Game.State;

/// <summary>Lets all code of the game and its pages write <c>Player</c> for the model of the current player.</summary>
public static class CurrentPlayer
{
    /// <summary>
    /// The model of the current player. Don't store it: every game entry creates a new one, and so does the restoring of a lost connection.
    /// </summary>
    public static PlayerData Player => PlayerData.Instance;
}
