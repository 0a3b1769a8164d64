namespace Hufu.Game.World;

/// <summary>What happens in the world, with what the listeners are given.</summary>
public enum WorldEventType
{
    /// <summary>A city's view is open; the city's id.</summary>
    WORLD_EVENT_ENTER_CITY,

    /// <summary>From one of its buildings back to the whole city; the city's id.</summary>
    WORLD_EVENT_BACK_TO_CITY,

    /// <summary>The city's id.</summary>
    WORLD_EVENT_LEAVE_CITY,

    /// <summary>The player's figure has come to a city; the city's id.</summary>
    WORLD_EVENT_REACH_CITY,
    WORLD_EVENT_ENTER_WORLD,

    /// <summary>The monster's id.</summary>
    WORLD_EVENT_REACH_MONSTER,
    WORLD_EVENT_REACH_WORLD_WAR,
    WORLD_EVENT_ENTER_CAMP,
    WORLD_EVENT_LEAVE_CAMP,
    WORLD_EVENT_START_MOVE,
    WORLD_EVENT_STOP_MOVE,
    WORLD_EVENT_PAUSE_MOVE,
    WORLD_EVENT_RESUME_MOVE,
    WORLD_EVENT_CHANGE_PATH,
}
