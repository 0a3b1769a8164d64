using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Duel;

/// <summary>Plays a scripted duel without a server. The duel contains every kind of action. Used for screenshots and benchmarks.</summary>
public static class DuelPreview
{
    private const double FrameSeconds = 1 / 30.0;
    private const uint Health = 150;
    private const float ShadowDistance = 70;

    /// <summary>
    /// The rounds of the duel. Each round has an entry for the left hero and an entry for the right hero. An entry contains the hero's action, and
    /// the hero's health and gauge after the round. A full gauge allows the ultimate attack.
    /// </summary>
    private static readonly (VSInputType Action, uint Health, uint Gauge)[][] turns =
    [
        [(VSInputType.ATTACK, 122, 2), (VSInputType.ATTACK, 119, 2)],
        [(VSInputType.DEFENCE, 116, 3), (VSInputType.ATTACK, 119, 2)],
        [(VSInputType.ULTRA, 101, 0), (VSInputType.ATTACK, 57, 2)],
        [(VSInputType.ATTACK, 101, 0), (VSInputType.DEFENCE, 28, 3)],
        [(VSInputType.ATTACK, 70, 0), (VSInputType.ATTACK, 0, 3)],
    ];

    /// <summary>Loads the scenes and starts the intro.</summary>
    public static VSController2 Start(int leftClass, int rightClass)
    {
        PlayerData.Initialize(force: true);
        Player.VSData = Script(leftClass, rightClass);

        // Mark the tutorial as finished. Otherwise, a lesson of the tutorial would open after the intro and wait for input.
        Player.TutorialId = int.MaxValue;
        TutorialSystem.Initialize();
        Quality.ShadowDistance = ShadowDistance;
        Scenes.Load(VSLoading.Scene);
        Scenes.Load(VSLoading.ScreenScene, additive: true);
        var duel = VSController2.Instance!;
        for (var loading = duel.StartTask(duel.Init()); !loading.IsDone; Thread.Sleep(1))
            Frame.Step(0);
        duel.StartPlay();
        return duel;
    }

    /// <summary>Plays the duel up to a point in time, without drawing it.</summary>
    /// <param name="second">When to stop. A positive number is the number of seconds after the heroes have started to charge. A negative number stops
    /// the duel earlier, during the intro. For example, -2 means two seconds before the end of the intro.</param>
    public static void PlayUntil(VSController2 duel, float second)
    {
        var intro = duel.SceneAni.Act!;
        var camera = Camera.Main!;
        camera.Enabled = Camera.Interface.Enabled = false;
        while (second < 0 ? duel.SceneAni.Seconds < intro.Seconds + second : duel.CurrentTime < second)
            Frame.Step(FrameSeconds);
        camera.Enabled = Camera.Interface.Enabled = true;
    }

    private static LocalVSData Script(int leftClass, int rightClass)
    {
        var duel = new LocalVSData { VSType = VSType.PRACTICE };
        duel.Player1Data.Player = Side(leftClass);
        duel.Player2Data.Player = Side(rightClass);
        foreach (var turn in turns)
            duel.AddTurn([.. turn.Select(static side => new VSBattleUnitState { OptType = (uint)side.Action, Hp = side.Health, Nuqi = side.Gauge })]);
        duel.End(new VSBattleEnd { Player1Victory = VSController2.Won });
        return duel;

        static VSBattlePlayer Side(int heroClass) => new()
        {
            Id = (uint)heroClass, Hp = Health, Nuqi = 2, Strength = (uint)HeroHeroTable.Instance.findByClass(heroClass)!.Strength,
            UserId = (uint)Player.PlayerId,
        };
    }
}
