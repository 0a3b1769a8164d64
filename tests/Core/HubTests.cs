/*
 * Checks how a frame runs posted calls, coroutines and timers, and how a static instance follows
 * the copies of its component. The tests advance time themselves with Frame.Step. Because they
 * work on static state, they take their update handler, tasks and nodes away again.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tests.Shared;

namespace Hufu.Core.Tests;

public sealed class HubTests
{
    [Fact]
    public void Posted_calls_run_in_the_same_frame_and_a_failing_one_stops_nobody()
    {
        var seen = new List<string>();
        void OnUpdate()
        {
            seen.Add("update");
            GameApp.RunOnMainThread(() => seen.Add("end"));
        }

        GameApp.OnUpdate += OnUpdate;
        // This call is posted first, so the calls behind it run only if its exception is caught.
        GameApp.RunOnMainThread(() => throw new InvalidOperationException("a posted call fails"));
        GameApp.RunOnMainThread(() =>
        {
            seen.Add("first");
            GameApp.RunOnMainThread(() => seen.Add("posted by the first"));
        });
        Frame.Step(0.01);
        // Without the handler, the second frame would add to the list only if a posted call ran
        // twice.
        GameApp.OnUpdate -= OnUpdate;
        Frame.Step(0.01);
        Assert.Equal(["first", "posted by the first", "update", "end"], seen);
    }

    [Fact]
    public void Long_tasks_outlive_their_scene_and_timers_do_not()
    {
        using var content = new MadeUpContent { Scenes = static _ => true };
        var steps = 0;
        var fired = 0;
        IEnumerator<Wait> Count()
        {
            while (true)
            {
                steps++;
                yield return Wait.Frame;
            }
        }

        var tasks = new[] { GameApp.StartCoroutine(Count()), CoroutineManager.Instance.StartTask(Count()) };
        Timer.on(0, () => fired++);
        Frame.Step(0.01);
        Scenes.Load("next");
        Frame.Step(0.01);
        // Six steps are two counters running once at their start and once in each of the two
        // frames. The repeating timer fired only in the first frame, because loading the scene
        // dropped it.
        Assert.Equal((6, 1), (steps, fired));
        Timer.once(0, () => fired++);
        Frame.Step(0.01);
        Assert.Equal(2, fired);
        foreach (var task in tasks)
            task.Stop();
    }

    [Fact]
    public void Destroying_an_older_copy_keeps_the_newer_one_as_the_instance()
    {
        var first = new Node("first").Add<GlobalUIHolder>();
        var second = new Node("second").Add<GlobalUIHolder>();
        // Instance already points to the second copy, so destroying the first must not clear it.
        first.Node.DestroyNow();
        Assert.Same(second, GlobalUIHolder.Instance);
        second.Node.DestroyNow();
        Assert.Null(GlobalUIHolder.Instance);
    }
}
