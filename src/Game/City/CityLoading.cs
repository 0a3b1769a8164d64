using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Game.City;

/// <summary>
/// Loads a town while clouds cover the screen, and unloads it again. The world keeps running in the meantime, but its cameras, light and music are
/// off.
/// </summary>
public sealed class CityLoading : GoSingleton2<CityLoading>
{
    private const string PagesScene = "CityUI";

    /// <summary>
    /// Clouds cover the screen while the scene changes. They stay for this many seconds after loading, so that the new scene is completely drawn when
    /// they open.
    /// </summary>
    private const float TownSettles = 0.1f;
    private const float WorldSettles = 0.2f;

    private readonly AdditiveSceneRenderSetting lastSetting = new();
    private readonly List<Camera> worldCameras = [];
    private WorldCityCityData city = null!;
    private AudioBus bus;

    /// <summary>True from the request to enter a town until the request to leave it.</summary>
    public bool IsShowed { get; private set; }

    public void Show(WorldCityCityData row)
    {
        if (IsShowed)
            return;
        city = row;
        IsShowed = true;
        var models = new TownModels(row.CityScene);
        UILoadingCloud.Instance!.Show(() => StartTask(Load(models)), isShow: true);
    }

    public void Hide()
    {
        if (!IsShowed)
            return;
        IsShowed = false;
        MenuManager.Instance.hidePage(Const.Menu.PAGE_CITY, _ => UILoadingCloud.Instance!.Show(() => StartTask(Unload()), isShow: true));
    }

    private static IEnumerator<Wait> Add(string scene)
    {
        var isThere = false;
        DynamicSceneLoader.LoadSceneAsync(scene, additive: true, () => isThere = true);
        yield return Wait.Until(() => isThere);
    }

    private IEnumerator<Wait> Load(TownModels models)
    {
        lastSetting.CopyFromScene();
        worldCameras.Clear();
        foreach (var root in Scenes.Loaded.SelectMany(static scene => scene.Roots))
            root.CollectInChildren(worldCameras);
        worldCameras.ForEach(static camera => camera.Node.Active = false);
        yield return Wait.For(Add(city.CityScene));
        yield return Wait.For(Add(PagesScene));
        bus = city.CityScene switch { "City3" => AudioBus.CITYSMALL, "City1" => AudioBus.CITYMIDDLE, _ => AudioBus.CITY };
        AudioManager.Instance.EnterAudioBus(bus);

        var town = CityController.Instance!;
        yield return Wait.Until(() => models.IsLoaded && CityPages.Instance!.IsReady);
        town.init(city, models);
        town.Settings.CopyToScene();
        yield return Wait.Seconds(TownSettles);
        UILoadingCloud.Instance!.Hide(null);
        yield return Wait.Seconds(TownSettles);
        MenuManager.Instance.showPage(Const.Menu.PAGE_CITY);
        town.EnterCity();
    }

    private IEnumerator<Wait> Unload()
    {
        CityPages.Instance!.CloseAll();
        AudioManager.Instance.LeaveAudioBus(bus);
        yield return Wait.For(DynamicSceneLoader.UnloadSceneAsync(PagesScene));
        yield return Wait.For(DynamicSceneLoader.UnloadSceneAsync(city.CityScene));
        yield return Wait.For(MemoryStrategy.ReleaseMemory());
        worldCameras.ForEach(static camera => camera.Node.Alive()?.Active = true);
        lastSetting.CopyToScene();
        yield return Wait.Seconds(WorldSettles);
        UILoadingCloud.Instance!.Hide(() => WorldEventCenter.Instance.TriggerEvent(WorldEventType.WORLD_EVENT_LEAVE_CITY, city.ID));
    }
}
