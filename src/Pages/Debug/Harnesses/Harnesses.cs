/*
 * Collects the types that carry a HarnessAttribute once, keyed by name, and runs one of them as a
 * coroutine. Open waits for the login screen, brings the game into the state that the attribute's
 * Place asks for, adds a log window, and finally creates the harness, unless a scene already
 * contains it.
 */
using System.Reflection;
using Hufu.BattleView;
using Hufu.Engine;
using Hufu.Game.Design;
using Hufu.Game.Levels;
using Hufu.Game.Startup;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Debug;

/// <summary>Finds harnesses by name and starts them from the login screen. A harness lets developers try out one part of the game.</summary>
public static class Harnesses
{
    private const string Room = "Harness";
    private const string Field = "BattlePlain";

    /// <summary>
    /// Names must be unique: a duplicate makes ToDictionary throw, and then the whole class can't
    /// be used.
    /// </summary>
    private static readonly Dictionary<string, Type> types = typeof(Harnesses).Assembly.GetTypes()
        .Where(static type => type.GetCustomAttribute<HarnessAttribute>() != null)
        .ToDictionary(static type => type.GetCustomAttribute<HarnessAttribute>()!.Name);

    public static IEnumerable<HarnessAttribute> All => types.Values.Select(static type => type.GetCustomAttribute<HarnessAttribute>()!).OrderBy(static row => row.Name, StringComparer.Ordinal);

    public static bool Has(string name) => types.ContainsKey(name);

    /// <summary>Waits for the login screen, prepares the environment that the harness needs, and starts it.</summary>
    public static IEnumerator<Wait> Open(string name)
    {
        // Throws for an unknown name, but only when the coroutine takes its first step. Check the
        // name with Has before.
        var type = types[name];
        var row = type.GetCustomAttribute<HarnessAttribute>()!;
        yield return Wait.Until(static () => LoginUI.Instance is { InfoUI.Active: true, WorldButton.Disabled: false });
        switch (row.Place)
        {
            case HarnessPlace.Room:
                yield return Wait.For(DesignDataLoader.Load());
                Enter(row.Scene ?? Room);
                break;
            case HarnessPlace.World:
                // Raises the button's click event in code, so entering the world takes the same
                // path as a player's click.
                LoginUI.Instance!.WorldButton.Click.Raise(LoginUI.Instance.WorldButton.Node);
                yield return Wait.Until(static () => MenuManager.Instance.isPageShowed(PAGE_MINI_MAP) && !LevelLoader.IsLoadingLevel);
                break;
            case HarnessPlace.Battle:
                yield return Wait.For(DesignDataLoader.Load());
                var stage = BattlePreview.Begin(Field);
                yield return Wait.Until(() => stage.IsLoaded);
                BattlePreview.Engage(stage);
                // The fight advances only when something calls Step, which this clock does once
                // per frame.
                new Node("Clock").Add(new FightClock { Fight = stage.Fight! });
                break;
        }

        // Added before the harness, so that lines logged while the harness starts are shown too.
        new Node("Log").Add<HarnessLog>();
        if (row.Scene != null)
            yield break;
        // The harness needs a constructor without parameters and must derive from Component.
        new Node(type.Name).Add((Component)Activator.CreateInstance(type)!);
    }

    private static void Enter(string scene)
    {
        // The page manager is released before the scene is replaced and initialized again only
        // once LoadScene has returned.
        MenuManager.Instance.release();
        DynamicSceneLoader.LoadScene(scene, additive: false);
        MenuManager.Instance.init();
    }
}
