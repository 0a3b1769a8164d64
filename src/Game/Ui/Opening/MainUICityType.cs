namespace Hufu.Game.Ui;

/// <summary>The places between which the player can switch on the main screen: the camp, the city of the camp, and the world.</summary>
public enum MainUICityType
{
    CITY_CAMP = 0,
    CITY_CAMPCITY = 1,
    CITY_WORLD = 2,
}
