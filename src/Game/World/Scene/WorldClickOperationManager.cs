using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Game.World;

/// <summary>
/// Handles taps on cities, monsters and resource points. If there are several of them under the finger, a page lets the player choose one.
/// </summary>
public static class WorldClickOperationManager
{
    /// <summary>Numbers for the types of objects that the player can tap on the world map: resource points, cities and monsters.</summary>
    public const int Resource = 1;
    public const int City = 2;
    public const int Monster = 3;

    internal static readonly int ThingLayers = Layers.Mask(Const.LAYER_CITIES) | Layers.Mask(Const.LAYER_MONSTERS) | Layers.Mask(Const.LAYER_RESOURCE);

    /// <summary>
    /// Handles a tap on an object of the map. If there are several objects under the finger, opens a page on which the player chooses one of them.
    /// </summary>
    /// <param name="callBack">Handles the tap if there is only one object under the finger.</param>
    /// <param name="named">The monster whose label was tapped; null if the tap didn't hit a label.</param>
    public static void OnWorldObjectClick(Action callBack, WorldMonster? named = null)
    {
        if (Camera.Main is not { } camera)
            return;
        var hits = new List<Hit>();
        Pickable.FindAll(camera.RayAt(UiInput.LastTouch), hits, ThingLayers);
        var things = new Dictionary<object, int>();
        if (named != null)
            things[named] = Monster;
        foreach (var (node, _, _) in hits)
        {
            if (node.Get<WorldMonster>() is { } monster)
                things[monster] = Monster;
            else if (node.Get<WorldCity>() is { } place && WorldData.Instance.GetCity(place.Id, ignoreTime: true, isReq: true) is { } city)
                things[city] = City;
            else if (node.Get<WorldResource>() is { } point)
                things[point] = Resource;
        }

        if (things.Count > 1)
            MenuManager.Instance.showPage(Const.Menu.PAGE_WORLD_MULTIPEL_OPERATION, things);
        else
            callBack();
    }

    /// <summary>Handles a tap on an object of the world map. If several objects are under the finger, the player first chooses one of them.</summary>
    public static void Choose(object thing)
    {
        switch (thing)
        {
            case WorldMonster { IsDestroyed: false } monster: monster.OnClick(); break;
            case WorldResource { IsDestroyed: false } point: point.Click(); break;
            case WorldCity city: WorldManager.Instance?.OnClickCity(city.Id); break;
            case LocalCityData { BaseCityData: { } row }: WorldManager.Instance?.OnClickCity(row.ID); break;
        }
    }
}
