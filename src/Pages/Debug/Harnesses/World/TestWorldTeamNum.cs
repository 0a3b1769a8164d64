/*
 * Fills a pool with hidden teams and sends them off between random cities. Write reads the number,
 * InitPool creates that many agents, and TestAgentTeam starts the whole pool once the number
 * exceeds the highest one so far. The pool therefore holds only teams that still wait.
 */
using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Debug;

/// <summary>Sends any number of teams along random roads of the world.</summary>
[Harness("marches", "any number of war teams on the roads of the world", Place = HarnessPlace.World)]
public sealed class TestWorldTeamNum : WindowHarness
{
    private const string Team = "Character/WorldWarTeam9";
    private const float TeamSpeed = 3.1f;

    private readonly List<WorldAgent> mTestPool = [];
    private string input = "0";
    /// <summary>
    /// The highest number that has launched the pool so far; a new number must exceed it to launch
    /// again.
    /// </summary>
    private int teamNum;

    protected override void Write(DebugWindow window)
    {
        var text = window.Field(input);
        // Only a changed text counts, so a number that just stays in the field doesn't create
        // teams again on the next call. Text that isn't a number is kept but creates nothing.
        if (text != input && int.TryParse(text, CultureInfo.InvariantCulture, out var count))
            InitPool(count);
        input = text;
        window.Text($"{teamNum} teams were launched, {mTestPool.Count} wait");
    }

    private void InitPool(int count)
    {
        Log.Info($"{mTestPool.Count}-{teamNum}-------------Count  1");
        for (var i = 0; i < count; i++)
        {
            var agent = WorldFigures.Place(Team, Node, "WorldWarTeam", Const.LAYER_SOLDIERS);
            agent.Node.Active = false;
            mTestPool.Add(agent);
        }

        Log.Info($"{mTestPool.Count}-{teamNum}-------------Count  2");

        // The new teams are still hidden. They only start now if the entered number is higher than all numbers before. Otherwise, they stay hidden
        // until a higher number is entered.
        if (count <= teamNum)
            return;
        teamNum = count;
        TestAgentTeam();
    }

    private void TestAgentTeam()
    {
        foreach (var agent in mTestPool)
        {
            agent.Node.Active = true;
            agent.Speed = TeamSpeed;
            SendAnywhere(agent);
            agent.onMoveComplete.Add(static () => Log.Info("跑完了 ---------------"));
        }

        // Launched teams leave the pool, so that a later launch neither moves them again nor adds
        // a second completion handler.
        mTestPool.Clear();
    }

    private static void SendAnywhere(WorldAgent agent)
    {
        var cities = WorldCityCityTable.Instance;
        var start = cities.random();
        var target = start;
        // Draws again until the two IDs differ, so that the team has a way to go. This needs at
        // least two cities in the table.
        while (target.ID == start.ID)
            target = cities.random();
        agent.SetPosition(start.Waypoint);
        agent.MoveTo(target.Waypoint);
    }
}
