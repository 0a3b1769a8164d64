using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Game.World;

/// <summary>Decides what a tap on the map means: where several things lie under the finger, the player chooses.</summary>
public static class WorldClickOperationManager
{
    /// <summary>The kinds of things, as the page that lets the player choose is told.</summary>
    public const int Resource = 1;
    public const int City = 2;
    public const int Monster = 3;

    internal static readonly int ThingLayers = Layers.Mask(Const.LAYER_CITIES) | Layers.Mask(Const.LAYER_MONSTERS) | Layers.Mask(Const.LAYER_RESOURCE);

    /// <param name="callBack">What the tap does when it means one thing only.</param>
    public static void OnWorldObjectClick(Action callBack)
    {
        if (Camera.Main is not { } camera)
            return;
        var hits = new List<Hit>();
        Pickable.FindAll(camera.RayAt(UiInput.LastTouch), hits, ThingLayers);
        var things = new Dictionary<object, int>();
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

    /// <summary>Does what a tap on this thing alone does.</summary>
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
