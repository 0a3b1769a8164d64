using System.Text;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;

namespace Hufu.Pages.Debug;

/// <summary>One round of a load test: connects to the login server and has one robot after another take a step.</summary>
public sealed class StressTestPhase(string name, double pause, Action<StressTestRobot> step)
{
    private readonly List<StressTestRobot> mRobots = [];
    private GameTask? routine;

    public string Name { get; } = name;

    public bool IsStart { get; private set; }

    public IReadOnlyList<StressTestRobot> Robots => mRobots;

    /// <param name="host">Runs the round.</param>
    /// <param name="namePrefix">Its robots are called this and their number.</param>
    /// <param name="num">How many.</param>
    public void start(Component host, string namePrefix, int num)
    {
        routine?.Stop();
        IsStart = true;
        mRobots.Clear();
        for (var id = 0; id < num; id++)
            mRobots.Add(new StressTestRobot(id, $"{namePrefix}{id}"));
        NetManager.Instance.disconnect(Const.Server.LoginServer);
        NetManager.Instance.connect(Const.Server.LoginServer, isConnected =>
        {
            Log.Info(isConnected ? "connect success" : "connect fail");
            if (!isConnected)
                return;
            routine?.Stop();
            routine = host.StartTask(Walk());
        });
    }

    /// <summary>The robots go on to the last one; only their count stands still.</summary>
    public void stop() => IsStart = false;

    public string info()
    {
        var idle = mRobots.Where(static robot => !robot.IsActionStart).ToList();
        return $"running: {mRobots.Count - idle.Count}, done: {idle.Count}\nResult: {Count(idle, static robot => robot.ActionError)}\nReq: {Count(idle, static robot => robot.ActionType)}";
    }

    private static string Count<T>(List<StressTestRobot> robots, Func<StressTestRobot, T> value) =>
        robots.GroupBy(value).Aggregate(new StringBuilder(), static (list, group) => list.Append($"{group.Key}: {group.Count()}, ")).ToString();

    private IEnumerator<Wait> Walk()
    {
        foreach (var robot in mRobots)
        {
            step(robot);
            yield return Wait.Seconds(pause);
        }
    }
}
