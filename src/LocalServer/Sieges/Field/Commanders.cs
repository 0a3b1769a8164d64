using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.LocalServer.Sieges;

/// <summary>Moves the troops that aren't led by a player, one step at a time. Each troop acts according to its <see cref="Duty"/>.</summary>
internal static class Commanders
{
    /// <summary>Guards attack enemies that come this close to the guards' base. Measured in blocks (the fields of the siege's map).</summary>
    private const int GuardedRange = 5;

    /// <summary>If a troop has used up at least this share of its provisions, a cart brings new ones.</summary>
    private const float HungryShare = 0.15f;

    public static void Command(this Field field, Agent agent)
    {
        var duty = agent.Duty;
        if (agent.IsEntrusted)
            duty = agent.Side == Side.Attacker ? Duty.Storm : Duty.Guard;
        if (duty is Duty.Led or Duty.Stand)
            return;
        agent.Path.Clear();
        var army = field.Army(agent.Side);

        // Every second troop goes to the rally sign that a player has placed.
        var followsSign = field.Second < army.SignEnds && agent.Id % 2 == 0;
        var goal = followsSign ? army.Sign : duty switch
        {
            Duty.Guard => field.Intruder(agent),
            Duty.Forage => field.Nearest(agent, field.Works.Where(works => works.IsPrize && works.Side != agent.Side)) ?? field.Objective(agent),
            Duty.Haul => field.Haul(agent) ?? field.Objective(agent),
            _ => field.Objective(agent),
        };
        if (goal is { } block && field.StepTowards(agent, block) is { } next)
            agent.Path.Add(next);
    }

    private static int? Objective(this Field field, Agent agent) =>
        field.Nearest(agent, field.WorksOf(agent.Enemy, Kind.TOWER).Where(tower => tower.Health > 0)) ?? field.Nearest(agent, field.WorksOf(agent.Enemy, Kind.BASE));

    /// <summary>
    /// Decides where a guard should march. If enemies are close to the guard's base, the guard marches to the nearest of these enemies. Otherwise,
    /// the guard marches to its post, which is the base or a tower.
    /// </summary>
    /// <returns>Id of a block. Blocks are the fields of the siege's map.</returns>
    private static int? Intruder(this Field field, Agent guard)
    {
        if (field.WorksOf(guard.Side, Kind.BASE).FirstOrDefault() is not { } home)
            return field.Objective(guard);
        var intruders = field.Agents.Where(other => other.IsAlive && other.Side != guard.Side && field.Map.Distance(other.Block, home.Block) <= GuardedRange);
        var posts = field.WorksOf(guard.Side, Kind.TOWER).Where(tower => tower.Health > 0).Append(home).ToArray();
        return field.Nearest(guard, intruders.Select(other => other.Block)) ?? posts[guard.Id % posts.Length].Block;
    }

    /// <summary>Lets a troop carry provisions from a barn to the hungriest troop of its side.</summary>
    /// <returns>The block to which the carrier should march. Null if no troop needs provisions, or if no barn has any.</returns>
    private static int? Haul(this Field field, Agent carrier)
    {
        var hungriest = field.Agents.Where(other => other.IsAlive && other.Side == carrier.Side && other != carrier).MaxBy(field.HungerOf);
        if (hungriest == null || (!carrier.IsCart && field.HungerOf(hungriest) < HungryShare * field.Rules.Of(hungriest).ProvisionsMax))
            return null;
        var goal = carrier.IsCart ? hungriest.Block : field.Nearest(carrier, field.WorksOf(carrier.Side, Kind.BARN).Where(barn => barn.Stock > 0));
        if (carrier.IsCart && field.Map.Distance(carrier.Block, hungriest.Block) <= 1)
            field.UnloadCart(carrier);
        else if (!carrier.IsCart && goal == carrier.Block)
            field.LoadCart(carrier);
        return goal;
    }

    public static int? Nearest(this Field field, Agent agent, IEnumerable<Works> works) => field.Nearest(agent, works.Select(one => one.Block));

    public static int? Nearest(this Field field, Agent agent, IEnumerable<int> blocks)
    {
        int? nearest = null;
        var least = int.MaxValue;
        foreach (var block in blocks)
        {
            if (field.Map.Distance(agent.Block, block, agent.Kind) is var distance && distance < least)
            {
                nearest = block;
                least = distance;
            }
        }
        return nearest;
    }

    /// <summary>Returns a random neighbouring block that is closer to the goal, preferably one without enemies.</summary>
    public static int? StepTowards(this Field field, Agent agent, int goal)
    {
        var map = field.Map;
        var left = field.Map.Distance(agent.Block, goal, agent.Kind);
        var nearer = Array.FindAll(map.Neighbours(agent.Block), block => map.MayEnter(block, agent.Kind) && map.Distance(block, goal, agent.Kind) < left);
        var choice = Array.FindAll(nearer, block => !field.IsHeldAgainst(block, agent)) is [_, ..] free ? free : nearer;
        return choice.Length == 0 ? null : choice[field.Realm.Chance.Next(choice.Length)];
    }
}
