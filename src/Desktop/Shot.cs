using System.Globalization;
using Hufu.BattleView;
using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Settings;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Pages.Duel;
using Hufu.SiegeField;
using Hufu.Tables;

namespace Hufu.Desktop;

/// <summary>Draws a page, layout part or scene with sample data into an image file, without a screen.</summary>
internal static class Shot
{
    private const string World = "World2";

    /// <summary>Number of frames to wait before a picture of the world is taken, so that its plants are loaded and its fires burn.</summary>
    private const int WorldFrames = 30;

    private const double FrameSeconds = 1 / 30.0;

    public static int Take(Options options)
    {
        using var screen = new Offscreen(options.Width ?? (int)Screen.Width, options.Height ?? (int)Screen.Height);
        AssetBundleManager.Initialize();
        DesignDataLoader.Initialize(new BundleTableSource());
        InterfaceContent.Load();
        try
        {
            Show(options.Shot!);
        }
        catch (LayoutFault fault)
        {
            Console.Error.WriteLine(fault.Message);
            return 1;
        }

        for (var i = 0; i < 3; i++)
            Frame.Step(FrameSeconds);
        Screenshot.Save(options.ShotFile);
        return 0;
    }

    /// <summary>Shows a page, a layout part or a scene. The name of a scene can be followed by details, as in the examples below.</summary>
    /// <remarks>The world: <c>World2:0:5</c> shows city 5 from camera level 0, the nearest. <c>World2:1:1:crowd</c> adds everything that a player can
    /// meet on the map. Effects: <c>effect:burst,ring</c> shows two effects. A battle: <c>BattleRiver:12.5:3</c> is the state after 12.5 seconds,
    /// with the random seed 3. Effects of battles: <c>battle-effect:SfxFire,SfxFlood:0.5</c> shows two effects after half of their duration. A duel:
    /// <c>BattleVS:16.6:2:25</c> is the state after 16.6 seconds, with heroes of the classes 2 and 25. A town: <c>City2</c>, or <c>City2:start</c>
    /// for the start of the camera's opening flight. A siege: <c>WorldWarScene2</c> is seen from above, <c>WorldWarScene1:bottom:200</c> from near
    /// and with 200 troops.</remarks>
    private static void Show(string name)
    {
        if (name.Split(':') is [World, .. var place])
        {
            int Number(int at) => int.Parse(place.ElementAtOrDefault(at) ?? "1", CultureInfo.InvariantCulture);

            SettingManager.Instance.UseQualityPlan(QualityPlan.PLAN_HIGH);
            WorldPreview.Show(Number(0), Number(1), isCrowded: place is [_, _, "crowd"]);
            for (var i = 0; i < WorldFrames; i++)
                Frame.Step(FrameSeconds);
            return;
        }

        if (name.Split(':') is [var scene, .. var moment] && BattleSceneBattleSceneTable.Instance.findByName(scene) != null)
        {
            var stage = BattlePreview.Stand(scene, int.Parse(moment.ElementAtOrDefault(1) ?? "1", CultureInfo.InvariantCulture));
            if (moment is [var second, ..])
                BattlePreview.FightUntil(stage, float.Parse(second, CultureInfo.InvariantCulture));
            return;
        }

        if (name.Split(':') is [var town, .. var pose] && TownPreview.CityOf(town) is { } city)
        {
            TownPreview.Show(city, isAtStart: pose is ["start"]);
            return;
        }

        if (name.Split(':') is [var siege, .. var view] && siege.StartsWith(SiegePreview.SceneName) && int.TryParse(siege[SiegePreview.SceneName.Length..], out var map))
        {
            _ = new SiegePreview(map, int.Parse(view.ElementAtOrDefault(1) ?? "16", CultureInfo.InvariantCulture), isBottom: view is ["bottom", ..]);
            return;
        }

        if (name.Split(':') is [VSLoading.Scene, .. var duel])
        {
            float Number(int at, string usual) => float.Parse(duel.ElementAtOrDefault(at) ?? usual, CultureInfo.InvariantCulture);
            DuelPreview.PlayUntil(DuelPreview.Start((int)Number(1, "2"), (int)Number(2, "25")), Number(0, "5.45"));
            return;
        }

        if (name.Split(':') is ["battle-effect", var effects, var share])
        {
            BattlePreview.ShowEffects(BattlePreview.Stand("BattlePlain"), effects.Split(','), float.Parse(share, CultureInfo.InvariantCulture));
            return;
        }

        if (name.Split(':') is ["effect", var names])
        {
            EffectPreview.Show(names.Split(','));
            return;
        }

        if (name == Const.Menu.PAGE_MAIN)
            WorldPreview.Show();
        else
            PagePreview.ShowGround(name);
        Frame.Step(FrameSeconds);
        PagePreview.Build(name);
    }
}
