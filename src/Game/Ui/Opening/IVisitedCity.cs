using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>
/// The functions of a city's scene that are needed to lead the player through the city. The scene sets <see cref="Current"/> while it is loaded.
/// </summary>
public interface IVisitedCity
{
    static IVisitedCity? Current { get; set; }

    /// <summary>The kind of each building, in the order of their buttons.</summary>
    IReadOnlyList<CityBuildingType> Buildings { get; }

    /// <summary>Moves the camera to a building, and calls back when the building's page can be opened.</summary>
    void EnterBuilding(CityBuildingType building, Action arrived);
}
