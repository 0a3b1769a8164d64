namespace Hufu.Game.Ui;

/// <summary>The three places between which the main screen leads.</summary>
public enum MainUICityType
{
    CITY_CAMP = 0,
    CITY_CAMPCITY = 1,
    CITY_WORLD = 2,
}
