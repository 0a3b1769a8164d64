using System.Numerics;
using Hufu.Game.State;

namespace Hufu.Game.World;

/// <summary>The figure that represents the player on the world map.</summary>
public interface IPlayerFigure
{
    /// <summary>Null if the world map isn't loaded.</summary>
    static IPlayerFigure? Current { get; set; }

    /// <summary>Sends the figure to the nearest city if it is still standing on a road after an encounter.</summary>
    static void LeaveTheRoad()
    {
        if (Player.CurrentCityId < 0 && Current is { IsMoving: false } figure)
            figure.GotoNearestCity();
    }

    bool IsMoving { get; }

    bool IsPause { get; }

    Vector3 Position { get; }

    /// <summary>
    /// Called when the figure arrives in a city. If this is null, the city's page opens instead. The page doesn't open if the camera isn't following
    /// the figure, or if the player is busy with a window, the camp or the tutorial.
    /// </summary>
    Action? OnReachCityOpenPanel { get; set; }

    /// <summary>Whether the camera is moving to a place where a page will open.</summary>
    bool IsCameraLeading { get; }

    void Pause();

    /// <param name="startCityId">The city where the route begins, or -1 for the figure's current position.</param>
    void GotoCity(int startCityId, int endCityId, EventArgs? args = null);

    /// <summary>Sends the figure to a monster. Does nothing if the monster isn't on the map.</summary>
    void GotoMonster(long monsterId);

    void ReturnFromMonster();

    void GotoNearestCity();

    /// <summary>Returns the monster or roadside place where the quest continues, or null if there is none on the map.</summary>
    long? FindQuest(LocalQuestData quest);

    /// <summary>Stops following the figure with the camera and shows a place in the world.</summary>
    void ShowPlace(Vector3 place, Action? shown);
}
