namespace Hufu.Game.State;

/// <summary>Lets all code of the game and its pages write <c>Player</c> for the model of whoever plays.</summary>
public static class CurrentPlayer
{
    /// <summary>After a new login it is another one, so don't keep it.</summary>
    public static PlayerData Player => PlayerData.Instance;
}
