using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>The scene of a city, as far as those who lead the player through it need it. The scene names itself while it is loaded.</summary>
public interface IVisitedCity
{
    static IVisitedCity? Current { get; set; }

    /// <summary>The kind of each building, in the order of their buttons.</summary>
    IReadOnlyList<CityBuildingType> Buildings { get; }

    /// <summary>Flies to a building, and calls back when its page may open.</summary>
    void EnterBuilding(CityBuildingType building, Action arrived);
}
