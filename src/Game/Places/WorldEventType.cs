namespace Hufu.Game.World;

/// <summary>Events on the world map, such as the arrival at a city. Some events pass an argument to their listeners.</summary>
public enum WorldEventType
{
    /// <summary>The view of a city has opened. Argument: the city's id.</summary>
    WORLD_EVENT_ENTER_CITY,

    /// <summary>The player has returned from a building to the view of the city. Argument: the city's id.</summary>
    WORLD_EVENT_BACK_TO_CITY,

    /// <summary>Argument: the city's id.</summary>
    WORLD_EVENT_LEAVE_CITY,

    /// <summary>The player's figure has arrived at a city. Argument: the city's id.</summary>
    WORLD_EVENT_REACH_CITY,
    WORLD_EVENT_ENTER_WORLD,

    /// <summary>Argument: the monster's id.</summary>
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
