using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.City;

/// <summary>Shows a town without loading the world and without a server.</summary>
public static class TownPreview
{
    /// <summary>Returns a city that uses the given town scene, or null if there is none.</summary>
    public static WorldCityCityData? CityOf(string scene) => WorldCityCityTable.Instance.find(row => row.CityScene == scene);

    /// <summary>Loads the town, and places the camera at the overview position or at the start of the opening flight.</summary>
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
