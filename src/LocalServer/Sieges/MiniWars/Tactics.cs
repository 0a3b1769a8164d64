using System.Globalization;
using Hufu.LocalServer.Activities;
using Hufu.Tables;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.LocalServer.Sieges;

/// <summary>Moves a scripted troop of a mini war. The troop follows the first of its rules that applies and has a target.</summary>
internal static class Tactics
{
    private const int Whole = 100;

    /// <summary>Chooses the next block to which the troop marches.</summary>
    /// <param name="group">Id of the troop's rules in the table miniworldwar_aigroup. If the table doesn't contain this id, the troop stands
    /// still.</param>
    public static void Follow(this Field field, Agent agent, int group)
    {
        agent.Path.Clear();
        if (field.Realm.Tables.Get<MiniWorldWarAIGroupTable>().find(row => row.ID == group) is not { } rules)
            return;
        var goal = Claims.Numbers(rules.Param).Select(id => field.Realm.Tables.Get<MiniWorldWarAITable>().find(rule => rule.ID == id)!)
            .Where(rule => Holds(rule, agent)).Select(rule => field.Target(rule, agent)).FirstOrDefault(block => block != null);
        if (goal is { } block && field.StepTowards(agent, block) is { } next)
            agent.Path.Add(next);
    }

    private static bool Holds(MiniWorldWarAIData rule, Agent agent) =>
        rule.Condition != AIConditionType.HAVE_SOLDIER_LESS || (long)agent.Soldiers * Whole < (long)agent.FullStrength * Number(rule.ConditionParam);

    /// <summary>Returns the block to which a rule sends the troop, for example the block where the nearest enemy stands.</summary>
    private static int? Target(this Field field, MiniWorldWarAIData rule, Agent agent) => rule.Target switch
    {
        AITargetType.ENEMYAGENT => field.Nearest(agent, field.Agents.Where(other => other.IsAlive && other.Side == agent.Enemy).Select(other => other.Block)
            .Where(block => !field.IsSafe(block) && field.Map.Distance(block, agent.Block) <= Number(rule.TargetParam))),
        AITargetType.SELFBASE => field.Nearest(agent, field.WorksOf(agent.Side, Kind.BASE)),
        AITargetType.ENEMYBASE => field.Nearest(agent, field.WorksOf(agent.Enemy, Kind.BASE)),
        _ => null,
    };

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
