namespace Hufu.Game.Ui;

/// <summary>The three places that the player can switch between on the main screen.</summary>
public enum MainUICityType
{
    CITY_CAMP = 0,
    CITY_CAMPCITY = 1,
    CITY_WORLD = 2,
}
