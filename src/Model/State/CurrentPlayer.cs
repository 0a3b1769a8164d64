namespace Hufu.Game.State;

/// <summary>Lets all code of the game and its pages write <c>Player</c> for the model of the current player.</summary>
public static class CurrentPlayer
{
    /// <summary>The model of the current player. Don't store it: every login creates a new one.</summary>
    public static PlayerData Player => PlayerData.Instance;
}
