/*
 * Checks the order in which the level loader changes scenes and runs a phase loader. The made-up
 * content notes each scene name and Recorder notes its own steps, both in the same list, so one
 * comparison covers the whole sequence. The constructor installs both, and the tests then step
 * frames until loading ends.
 */
using Hufu.Engine;
using Hufu.Game.Levels;
using Hufu.Tests.Shared;

namespace Hufu.Core.Tests;

public sealed class LevelTests : IDisposable
{
    private readonly MadeUpContent content;
    private readonly GameFolder folder = new();
    private readonly List<string> steps = [];
    private int loaded;

    public LevelTests()
    {
        content = new MadeUpContent
        {
            Scenes = scene =>
            {
                steps.Add(scene.Name);
                return true;
            },
        };
        LevelLoader.onLevelLoaded += Count;
        LevelLoader.SetLoader(LevelLoader.LoaderType.Battle, new Recorder(steps));
    }

    public void Dispose()
    {
        // The loader is destroyed first, while the content and the folders are still in place.
        LevelLoader.Instance.Node.DestroyNow();
        content.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void A_second_level_is_ignored_while_one_loads_unless_it_is_forced()
    {
        LevelLoader.LoadBattleLevel("Ford");
        Assert.True(LevelLoader.IsLoadingLevel);
        LevelLoader.LoadBattleLevel("Ignored");
        GameFolder.StepUntil(() => !LevelLoader.IsLoadingLevel);
        // There is no cleanup step here, because no level came before this one. The ignored call
        // leaves no trace.
        Assert.Equal(["Empty", "load Ford", "done"], steps);
        Assert.Equal(("Ford", 1), (LevelLoader.Instance.LevelName, loaded));

        steps.Clear();
        LevelLoader.LoadBattleLevel("Pass");
        // Waiting for this step lets the forced call cut in while Recorder is between its load
        // step and its done step.
        GameFolder.StepUntil(() => steps.Contains("load Pass"));
        LevelLoader.LoadBattleLevel("Bridge", force: true);
        GameFolder.StepUntil(() => !LevelLoader.IsLoadingLevel);
        // Pass is cleaned up although it never reached done, and it does not count as loaded: the
        // 2 stands for Ford and Bridge.
        Assert.Equal(["cleanup", "Empty", "load Pass", "cleanup", "Empty", "load Bridge", "done"], steps);
        Assert.Equal(2, loaded);
        Assert.Throws<ArgumentException>(() => LevelLoader.LoadBattleLevel(""));
    }

    private void Count() => loaded++;

    private sealed class Recorder(List<string> steps) : PhaseLoader
    {
        public override IEnumerator<Wait> load(string levelName)
        {
            steps.Add($"load {levelName}");
            yield return Wait.Frame;
            yield return Wait.Frame;
            steps.Add("done");
        }

        public override IEnumerator<Wait> cleanup()
        {
            steps.Add("cleanup");
            yield return Wait.Frame;
        }
    }
}
