/*
 * Runs a battle's loading as a coroutine that pauses for a frame between steps. The level scene
 * replaces the current one, the pages scene is added to it, and the IBattleLevel found among the
 * loaded roots is then taken through its methods. The level's main camera stays off until the very
 * end.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.Battles;

/// <summary>Loads a battle: the field, the legions of both sides and the pages that control them.</summary>
public sealed class PhaseBattleLoader : PhaseLoader
{
    private const string PagesScene = "BattleUI";
    private const string EnterEvent = "on_enter_battle";

    public override IEnumerator<Wait> load(string levelName)
    {
        yield return Step(0.2f, "LOC_PHASEBATTLELOADER_LOAD_MAIN_SCENE");
        DynamicSceneLoader.LoadScene(levelName, additive: false);
        // Taken before the pages scene is added, so that the same camera is turned on again at the
        // end, even if Camera.Main changes in between.
        var camera = Camera.Main;
        camera?.Enabled = false;
        yield return Step(0.3f, "LOC_PHASEBATTLELOADER_LOAD_SCENE_UI");
        DynamicSceneLoader.LoadScene(PagesScene, additive: true);
        // Single throws unless exactly one component in the loaded scenes is an IBattleLevel.
        var battle = Scenes.Loaded.SelectMany(static scene => scene.Roots).SelectMany(static root => root.Components).OfType<IBattleLevel>().Single();
        var scenes = BattleSceneBattleSceneTable.Instance;
        // A level without a row in the table gets the music of a random row.
        AudioManager.Instance.InitAudioBus(AudioBus.BATTLE, (scenes.findByName(levelName) ?? scenes.random()).SceneBgm);
        yield return Step(0.4f, "LOC_PHASEBATTLELOADER_INIT_GUILD_SYS");
        battle.LoadLegions();
        yield return Step(0.5f, "LOC_PHASEBATTLELOADER_INIT_FORMATION_SYS");
        battle.PlaceLegions();
        yield return Step(0.6f, "LOC_PHASEBATTLELOADER_INIT_RES_SYS");
        yield return Wait.For(battle.Preload());
        yield return Step(0.8f, "LOC_PHASEBATTLELOADER_INIT_UI_SYS");
        MenuManager.Instance.init();
        Progress = 0.9f;
        battle.InitPages();
        Progress = 1;
        MenuManager.Instance.hidePage(Const.Menu.PAGE_WORLD_BACKGROUND);
        yield return Wait.For(MemoryStrategy.ReleaseMemory());
        TutorialSystem.Instance.SendEvent(EnterEvent);
        yield return Wait.Frame;
        camera.Alive()?.Enabled = true;
    }

    private static Wait Step(float progress, string hint)
    {
        Log.Info($"{nameof(PhaseBattleLoader)}    {progress}");
        Show(progress, hint);
        return Wait.Frame;
    }
}
