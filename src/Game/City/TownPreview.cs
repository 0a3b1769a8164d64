using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.City;

/// <summary>Shows a town without a world below it and without a server.</summary>
public static class TownPreview
{
    /// <summary>A city that has this town; null when the name is no town's.</summary>
    public static WorldCityCityData? CityOf(string scene) => WorldCityCityTable.Instance.find(row => row.CityScene == scene);

    /// <summary>Loads it, and puts the camera at the overview or where the opening flight begins.</summary>
    public static void Show(WorldCityCityData city, bool isAtStart = false)
    {
        Scenes.Load(city.CityScene);
        var town = CityController.Instance!;
        var models = new TownModels(city.CityScene);
        while (!models.IsLoaded)
            Frame.Step(1 / 30.0);
        town.init(city, models, isAtStart);
        town.Settings.CopyToScene();
    }
}
