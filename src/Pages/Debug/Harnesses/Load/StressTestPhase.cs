using System.Text;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;

namespace Hufu.Pages.Debug;

/// <summary>One phase of a load test: connects to the login server, then lets the robots perform the same step one after another.</summary>
public sealed class StressTestPhase(string name, double pause, Action<StressTestRobot> step)
{
    private readonly List<StressTestRobot> mRobots = [];
    private GameTask? routine;

    public string Name { get; } = name;

    public bool IsStart { get; private set; }

    public IReadOnlyList<StressTestRobot> Robots => mRobots;

    /// <param name="host">The component that runs the phase's task.</param>
    /// <param name="namePrefix">Each robot's name consists of this prefix and its number.</param>
    /// <param name="num">Number of robots.</param>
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

    /// <summary>Stops updating the statistics on the screen. The robots continue the test.</summary>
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
