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

    /// <summary>Shows a page, a layout part or a scene.</summary>
    private static void Show(string name)
    {
        // "World2:0:5" shows the world. 0 is the zoom level of the camera (0 is the nearest), and 5 is the id of the city in the center. Add ":crowd"
        // at the end to also show other players, monsters and resource points.
        if (name.Split(':') is [World, .. var place])
        {
            int Number(int at) => int.Parse(place.ElementAtOrDefault(at) ?? "1", CultureInfo.InvariantCulture);

            SettingManager.Instance.UseQualityPlan(QualityPlan.PLAN_HIGH);
            WorldPreview.Show(Number(0), Number(1), isCrowded: place is [_, _, "crowd"]);
            for (var i = 0; i < WorldFrames; i++)
                Frame.Step(FrameSeconds);
            return;
        }

        // "BattleRiver:12.5:3" shows a battle after 12.5 seconds, with the random seed 3.
        if (name.Split(':') is [var scene, .. var moment] && BattleSceneBattleSceneTable.Instance.findByName(scene) != null)
        {
            var stage = BattlePreview.Stand(scene, int.Parse(moment.ElementAtOrDefault(1) ?? "1", CultureInfo.InvariantCulture));
            if (moment is [var second, ..])
                BattlePreview.FightUntil(stage, float.Parse(second, CultureInfo.InvariantCulture));
            return;
        }

        // "City2" shows a town after the camera has flown into it. "City2:start" shows the town at the beginning of this flight.
        if (name.Split(':') is [var town, .. var pose] && TownPreview.CityOf(town) is { } city)
        {
            TownPreview.Show(city, isAtStart: pose is ["start"]);
            return;
        }

        // "WorldWarScene2" shows siege map 2 from high above. "WorldWarScene2:bottom:200" shows the same map with 200 troops. The word "bottom"
        // selects the close-up view.
        if (name.Split(':') is [var siege, .. var view] && siege.StartsWith(SiegePreview.SceneName) && int.TryParse(siege[SiegePreview.SceneName.Length..], out var map))
        {
            _ = new SiegePreview(map, int.Parse(view.ElementAtOrDefault(1) ?? "16", CultureInfo.InvariantCulture), isBottom: view is ["bottom", ..]);
            return;
        }

        // "BattleVS:16.6:2:25" shows a duel after 16.6 seconds. The left hero has the class id 2, the right hero has the class id 25.
        if (name.Split(':') is [VSLoading.Scene, .. var duel])
        {
            float Number(int at, string usual) => float.Parse(duel.ElementAtOrDefault(at) ?? usual, CultureInfo.InvariantCulture);
            DuelPreview.PlayUntil(DuelPreview.Start((int)Number(1, "2"), (int)Number(2, "25")), Number(0, "5.45"));
            return;
        }

        // "battle-effect:SfxFire,SfxFlood:0.5" shows two battle effects after half of their duration.
        if (name.Split(':') is ["battle-effect", var effects, var share])
        {
            BattlePreview.ShowEffects(BattlePreview.Stand("BattlePlain"), effects.Split(','), float.Parse(share, CultureInfo.InvariantCulture));
            return;
        }

        // "effect:burst,ring" shows two effects at several moments.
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
