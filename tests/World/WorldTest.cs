/*
 * Prepares the game's content once for all world tests and gives them short access to the path
 * manager and the camera. Derived tests show a scene, advance it with Run, and have it replaced by
 * an empty one in Dispose.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Net.Tests;
using Hufu.Tests.Shared;

namespace Hufu.World.Tests;

/// <summary>Base of tests that load the game's real world from the built content, but don't draw it.</summary>
public abstract class WorldTest : NetTest
{
    /// <summary>
    /// A static initializer runs once per process, so the costly loading is shared by the tests.
    /// </summary>
    private static readonly bool isReady = Prepare();

    protected WorldTest() => Assert.True(isReady);

    protected static WorldPathManager Roads => WorldPathManager.Instance!;

    protected static WorldCameraController Camera => WorldCameraController.Instance!;

    public override void Dispose()
    {
        Scenes.Load("Empty");
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static void Run(double seconds)
    {
        // Time advances in whole steps of 0.05, so a remainder is rounded up: Run(0.12) makes
        // three steps.
        for (var left = seconds; left > 0; left -= 0.05)
            Frame.Step(0.05);
    }

    private static bool Prepare()
    {
        Utility.PackageFolder = ProjectFolder.Content;
        Rooms.Open();
        AssetBundleManager.Initialize();
        DesignDataLoader.Initialize(new BundleTableSource());
        InterfaceContent.Load();
        return AssetBundleManager.HasAssetBundle("world2");
    }
}
