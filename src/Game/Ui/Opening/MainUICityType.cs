namespace Hufu.Game.Ui;

/// <summary>
/// The places where the player can be: in the camp, in a city, or on the world map. Despite its name, <see cref="CITY_CAMPCITY"/> stands for any
/// city.
/// </summary>
public enum MainUICityType
{
    CITY_CAMP = 0,
    CITY_CAMPCITY = 1,
    CITY_WORLD = 2,
}
