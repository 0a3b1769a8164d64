using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Ui;
using Hufu.Tests.Shared;

namespace Hufu.BattleView.Tests;

/// <summary>Base of tests that show a battlefield with the built content. A test fails if a warning is logged.</summary>
public abstract class StageTest : IDisposable
{
    private static readonly bool isReady = Prepare();

    protected StageTest()
    {
        Assert.True(isReady);
        Log.Written += Note;
    }

    protected List<string> Warnings { get; } = [];

    public void Dispose()
    {
        Scenes.Load("Empty");
        Log.Written -= Note;
        GC.SuppressFinalize(this);
        Assert.Empty(Warnings);
    }

    /// <summary>Runs frames without advancing the fight.</summary>
    protected static void Run(double seconds)
    {
        for (var frames = (int)Math.Round(seconds * 30); frames > 0; frames--)
            Frame.Step(1 / 30.0);
    }

    private static bool Prepare()
    {
        Utility.PackageFolder = ProjectFolder.Content;
        Rooms.Open();
        AssetBundleManager.Initialize();
        DesignDataLoader.Initialize(new BundleTableSource());
        InterfaceContent.Load();
        return AssetBundleManager.HasAssetBundle("battlegrounds");
    }

    private void Note(LogLine line)
    {
        if (line.Level >= LogLevel.Warning)
            Warnings.Add(line.Text + line.Stack);
    }
}
