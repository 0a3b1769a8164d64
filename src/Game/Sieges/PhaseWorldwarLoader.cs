/*
 * Loads a siege step by step as a coroutine. It loads the field and the scene of the pages, waits
 * for the reports of the battle server, and only then creates the troops and opens the pages. The
 * tutorial takes the same path with a simulated server. If the reports don't arrive in time, the
 * player is turned back. NeedsBattleServer is true from the start of load until that happens or
 * cleanup runs.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Sieges;

/// <summary>Loads a siege: its field, its state from the battle server, and its pages.</summary>
public sealed class PhaseWorldwarLoader : PhaseLoader
{
    private const string PagesScene = "WorldWarSceneUI";
    private const string EnterEvent = "on_enter_worldwar";
    private const double SecondsOfFanfare = 0.5;

    /// <summary>
    /// Seconds to wait for the battle server's data before giving up. Needed because a lost connection to the battle server isn't noticed otherwise.
    /// </summary>
    private const double LongestWait = 30;

    public override IEnumerator<Wait> load(string levelName)
    {
        var world = WorldData.Instance;
        NetRestoreManager.NeedsBattleServer = true;
        world.StartWorldWarScene();
        Show(0.2f, "LOC_PHASEWORLDWARLOADER_LOAD_MAIN_SCENE");
        yield return Wait.For(LoadScene(levelName, additive: false, limit: 0.4f));
        // Exactly one component on the root nodes of the field's scene must implement ISiegeLevel:
        // Single throws if there is none or more than one.
        var level = Scenes.Active.Roots.SelectMany(static root => root.Components).OfType<ISiegeLevel>().Single();
        yield return Wait.For(LoadScene(PagesScene, additive: true, limit: 0.5f));
        yield return Wait.Until(() => level.HasGround);
        AudioManager.Instance.InitAudioBus(AudioBus.WORLD_WAR);

        Show(0.6f, "LOC_PHASEWORLDWARLOADER_INIT_WORLD_WAR_DATA");
        if (world.FakeWorldWar)
            level.InitFakeServer();
        IsWaitingNet = true;
        // Uses real time as a deadline: a wait that begins at 100 is given up after 130.
        var end = Time.RealNow + LongestWait;
        yield return Wait.Until(() => IsTold(world) || Time.RealNow > end);
        IsWaitingNet = false;
        // The wait also ends at the deadline, so the reports themselves decide. Data that arrives
        // at the last moment still counts.
        if (!IsTold(world))
        {
            NetRestoreManager.NeedsBattleServer = false;
            // Leaves before any page of the siege is opened and before troops are created.
            SiegeEntry.TurnBack();
            yield break;
        }

        Show(0.8f, "LOC_PHASEWORLDWARLOADER_INIT_WORLD_WAR_SCENE");
        world.UpdateWorldWarSceneMessage();
        level.LoadWorldWarScene();
        yield return Wait.For(OpenPages(world));
        TutorialSystem.Instance.SendEvent(EnterEvent);
        Audio.PlayAndForget(Const.SoundEffect.WORLD_WAR_ENTER);
        Progress = 1;
        yield return Wait.Seconds(SecondsOfFanfare);
    }

    public override IEnumerator<Wait> cleanup()
    {
        NetRestoreManager.NeedsBattleServer = false;
        yield return Wait.Frame;
    }

    /// <summary>
    /// The scene and the two sides are reported separately, and the steps after the wait need both.
    /// </summary>
    private static bool IsTold(WorldData world) => world is { ReqWorldWarSceneStatus: true, ReqWorldWarSceneVSStatus: true };

    private static IEnumerator<Wait> OpenPages(WorldData world)
    {
        var pages = MenuManager.Instance;
        pages.init();
        pages.hidePage(PAGE_WORLD_BACKGROUND);
        var isMini = world.WorldWarScene.WorldWarSceneType == WorldWarSceneType.MINI_WORLD_WAR;
        Door.Open(isMini ? PAGE_MINI_WORLD_WAR_SCENE : PAGE_WORLD_WAR_SCENE);
        Door.Open(PAGE_WORLD_WAR_SCENE_HEALTH_BAR);
        pages.sendEvent(Const.UIEvents.EVENT_UPDATE_WORLDWAR_SCENE_HEALTHBAR);
        Door.Open(PAGE_CHAT_WORLD);
        // The tutorial gets its own page for moving. In a real siege, the versus page and its hint
        // open only if the siege hasn't ended, the hint one frame later.
        if (world.FakeWorldWar)
        {
            Door.Open("TutorialWorldWarSceneMove");
        }
        else if (!world.WorldWarSceneVS.Ack.IsEnd)
        {
            Door.Open(PAGE_WORLD_WAR_SCENE_VS);
            yield return Wait.Frame;
            Door.Open(PAGE_WORLD_WAR_SCENE_VS_HINT);
        }
    }
}
