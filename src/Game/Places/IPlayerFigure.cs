using System.Numerics;
using Hufu.Game.State;

namespace Hufu.Game.World;

/// <summary>The player's figure on the map, as far as those who lead him through the world need it. It names itself while the world is loaded.</summary>
public interface IPlayerFigure
{
    static IPlayerFigure? Current { get; set; }

    /// <summary>Nothing keeps the figure any more where it has met somebody beside the road.</summary>
    static void LeaveTheRoad()
    {
        if (Player.CurrentCityId < 0 && Current is { IsMoving: false } figure)
            figure.GotoNearestCity();
    }

    bool IsMoving { get; }

    bool IsPause { get; }

    Vector3 Position { get; }

    /// <summary>Takes the place of the city's page when the figure arrives; for guides.</summary>
    Action? OnReachCityOpenPanel { get; set; }

    /// <summary>The camera glides to a place where something will open.</summary>
    bool IsCameraLeading { get; }

    void Pause();

    /// <param name="startCityId">Where the way begins; -1 from where the figure is.</param>
    void GotoCity(int startCityId, int endCityId, EventArgs? args = null);

    /// <summary>Nothing happens for a monster that isn't on the map.</summary>
    void GotoMonster(long monsterId);

    void ReturnFromMonster();

    void GotoNearestCity();

    /// <summary>The monster or place by the road where the quest goes on; null while there is none on the map.</summary>
    long? FindQuest(LocalQuestData quest);

    /// <summary>Lets the figure go on alone, and shows a place of the world.</summary>
    void ShowPlace(Vector3 place, Action? shown);
}
