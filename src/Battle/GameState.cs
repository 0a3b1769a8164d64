namespace Hufu.Battle;

/// <summary>The phases of a battle. The battle's clock only runs in <see cref="GAME_STATE_GAME"/>.</summary>
public enum GameState
{
    GAME_STATE_START_CINEMA,
    GAME_STATE_FORMATION,
    GAME_STATE_ROUTE,
    GAME_STATE_GAME,
    GAME_STATE_PAUSE,
    GAME_STATE_RESULT,
    GAME_STATE_END_CINEMA,
}
