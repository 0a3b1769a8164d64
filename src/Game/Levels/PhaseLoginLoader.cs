/*
 * Runs as a coroutine that LevelLoader waits for: loads the given scene, adds the interface scene
 * to it, then initializes audio and menus.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.Levels;

/// <summary>Loads the scene and the interface of the login level.</summary>
public sealed class PhaseLoginLoader : PhaseLoader
{
    public override IEnumerator<Wait> load(string levelName)
    {
        AssetBundleManager.UnloadAssetBundle(Const.AssetBundles.AB_HERO_ICON_NAME);
        Show(0.2f, "LOC_PHASELOGINLOADER_LOAD_MAIN_SCENE");
        // The limit matches the next phase's progress, so the bar creeps from 0.2 towards 0.5
        // without jumping back.
        yield return Wait.For(LoadScene(levelName, additive: false, limit: 0.5f));
        Show(0.5f, "LOC_PHASELOGINLOADER_LOAD_SCENE_UI");
        yield return Wait.For(LoadScene("LoginUI", additive: true, limit: 0.7f));
        Show(0.7f, "LOC_PHASELOGINLOADER_INIT_UI_SYS");
        yield return Wait.Frame;
        AudioManager.Instance.InitAudioBus(AudioBus.LOGIN);
        // LevelLoader released the menus before calling this loader, so they are initialized again
        // here.
        MenuManager.Instance.init();
        MenuManager.Instance.hidePage(Const.Menu.PAGE_WORLD_BACKGROUND);
        Progress = 1;
    }
}
