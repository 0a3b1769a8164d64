using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>Gives access to the city that the player has entered. <see cref="Current"/> is null while no city is open.</summary>
public interface IVisitedCity
{
    static IVisitedCity? Current { get; set; }

    /// <summary>The kinds of the city's buildings, in the order of the buttons that open them.</summary>
    IReadOnlyList<CityBuildingType> Buildings { get; }

    /// <summary>Moves the camera to a building. Calls <paramref name="arrived"/> when the building's page can be opened.</summary>
    void EnterBuilding(CityBuildingType building, Action arrived);
}
