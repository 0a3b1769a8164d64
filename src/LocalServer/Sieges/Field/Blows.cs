using NetMsg;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.LocalServer.Sieges;

/// <summary>The combat rules of a siege: troops attack neighbouring blocks, and towers shoot.</summary>
internal static class Blows
{
    /// <summary>
    /// Number of enemy soldiers that a troop kills in one attack, as a fraction of the troop's own maximum number of soldiers. Morale and other
    /// factors change the result.
    /// </summary>
    private const float BlowShare = 0.2f;

    private const float AnswerShare = 0.5f;
    private const float HungerFactor = 0.5f;
    private const float StrongholdFactor = 1.2f;

    /// <summary>A troop without any morale deals only this share of its normal damage.</summary>
    private const float WearyFactor = 0.75f;

    /// <summary>Damage to a building that earns one point of score.</summary>
    private const int DamageForOneScore = 4;

    /// <summary>Returns the damage of a troop's attack, without the bonus or penalty for the enemy's soldier type.</summary>
    public static int BlowOf(this Field field, Agent agent) => (int)MathF.Ceiling(agent.FullStrength * BlowShare * field.Vigour(agent));

    /// <summary>
    /// Lets a troop attack a neighbouring block that the enemy holds. Prefers the block that the player has chosen, then the next block on the
    /// troop's way, then blocks with enemy troops, then blocks with only a building. If the attacked block has both troops and a building, the troops
    /// are attacked first.
    /// </summary>
    public static void Fight(this Field field, Agent agent)
    {
        var chosen = 0;
        var urgency = 0;
        foreach (var block in field.Map.Neighbours(agent.Block))
        {
            if (!field.IsHeldAgainst(block, agent) || field.IsSafe(block))
                continue;
            var rank = UrgencyOf(block);
            if (rank > urgency)
            {
                chosen = block;
                urgency = rank;
            }
        }
        if (chosen == 0)
            return;
        agent.NextBlow = field.Second + field.Rules.Of(agent).AttackCD;
        if (field.Holder(chosen) == agent.Enemy)
            field.Strike(agent, Weakest(field.On(chosen)));
        else
            field.Batter(agent, field.WorksOn(chosen)!);

        int UrgencyOf(int block)
        {
            if (block == agent.Target)
                return 4;
            if (block == agent.Path.FirstOrDefault())
                return 3;
            return field.Holder(block) == agent.Enemy ? 2 : 1;
        }
    }

    /// <summary>Lets one troop attack another, which strikes back if it survives.</summary>
    public static void Strike(this Field field, Agent striker, Agent struck)
    {
        var here = striker.Block;
        var there = struck.Block;
        var dealt = field.Hurt(struck, striker, 1);
        var taken = struck.Soldiers == 0 || field.IsSafe(here) ? 0 : field.Hurt(striker, struck, AnswerShare);
        field.Report(striker, struck, there, taken);
        field.Report(struck, striker, here, dealt);
        if (struck.Soldiers == 0)
            field.Beat(striker, struck);
        else if (striker.Soldiers == 0)
            field.Beat(struck, striker);
    }

    public static void LetTowersShoot(this Field field)
    {
        var rule = field.Rules.Of(Kind.TOWER);
        foreach (var tower in field.Works)
        {
            // The number of the tower's block is added so that towers shoot at different times.
            if (tower is not { Kind: Kind.TOWER, Health: > 0 } || (field.Second + tower.Block) % rule.EffectCD[0] != 0)
                continue;
            var inRange = field.Agents.FindAll(agent =>
                agent.IsAlive && agent.Side != tower.Side && !field.IsSafe(agent.Block) && field.Map.Distance(agent.Block, tower.Block) <= rule.EffectRadius[0]);
            if (inRange.Count == 0)
                continue;
            var victim = Weakest(inRange);
            var damage = field.Wound(victim, Math.Max(1, rule.Effect[0] * field.Par / Field.UsualStrength));
            field.News.Shots.Add((tower.Block, new WorldWarSceneBuildingEffect { BlockId = (uint)victim.Block, Effect = (uint)damage }));
            field.News.Works.Add(tower.Block);
            if (victim.Soldiers == 0)
                field.Defeat(victim);
        }
    }

    /// <summary>Called when a troop captures a building.</summary>
    public static void Take(this Field field, Agent agent, Works prize)
    {
        prize.Side = agent.Side;
        field.Fighters[agent.Lord].Score += field.Par / DamageForOneScore;
        field.News.Works.Add(prize.Block);
    }

    private static Agent Weakest(IReadOnlyList<Agent> agents) => agents.MinBy(agent => (agent.Soldiers, agent.Id))!;

    private static float Vigour(this Field field, Agent agent) =>
        float.Lerp(WearyFactor, 1, (float)agent.Morale / Agent.FullMorale)
        * (agent.Provisions == 0 ? HungerFactor : 1)
        * (agent.IsCart ? field.Rules.Of(agent).CartAttackFactor : 1)
        * (field.WorksOf(agent.Side, Kind.STRONGHOLD).Any(works => field.Serves(works, agent)) ? StrongholdFactor : 1);

    private static int Hurt(this Field field, Agent victim, Agent by, float share)
    {
        var lost = field.Wound(victim, Math.Max(1, (int)(field.BlowOf(by) * share * field.Rules.Advantage(by.Kind, victim.Kind))));
        field.Fighters[by.Lord].Kills += lost;
        field.Fighters[by.Lord].Score += lost;
        return lost;
    }

    public static int Wound(this Field field, Agent victim, int damage)
    {
        var lost = Math.Min(damage, victim.Soldiers);
        victim.Soldiers -= lost;
        field.Fighters[victim.Lord].Losses += lost;
        field.News.Blocks.Add(victim.Block);
        return lost;
    }

    private static void Batter(this Field field, Agent agent, Works works)
    {
        var damage = Math.Clamp((int)(agent.Soldiers * field.Vigour(agent) * Field.UsualStrength / field.Par), 1, works.Health);
        works.Health -= damage;
        field.Fighters[agent.Lord].Score += damage * field.Par / Field.UsualStrength / DamageForOneScore;
        field.News.Works.Add(works.Block);
        if (agent.Duty == Duty.Led)
            field.News.Events.Attacks.Add(new WorldWarSceneAgentAttack { AgentId = agent.Id, BlockId = (uint)works.Block, AttackOnBlock = (uint)damage });
        if (works is { Kind: Kind.BASE, Health: 0 })
            field.Victor = agent.Side;
    }

    /// <summary>
    /// Reports an attack to the player who leads the troop. Losses of 0 are reported as 1, because for the client 0 means that there was no fight.
    /// </summary>
    private static void Report(this Field field, Agent agent, Agent opponent, int block, int loss)
    {
        if (agent.Duty != Duty.Led)
            return;
        field.News.Events.Attacks.Add(new WorldWarSceneAgentAttack
        {
            AgentId = agent.Id,
            BlockId = (uint)block,
            AttackOnAgent = (uint)Math.Max(1, loss),
            OpponentName = field.Fighters[opponent.Lord].Name,
            Defeated = agent.Soldiers == 0,
        });
    }

    private static void Beat(this Field field, Agent winner, Agent loser)
    {
        field.News.Events.Multikillinfo.Add(new SCUpdateMultiKillInfo
        {
            Name = field.Fighters[winner.Lord].Name,
            Heroid = winner.Hero,
            Multikill = (uint)++winner.Streak,
            Opponentname = field.Fighters[loser.Lord].Name,
            Opponentheroid = loser.Hero,
            Opponentmultikill = (uint)loser.Streak,
            Victory = true,
            Force = (uint)winner.Side,
        });
        field.News.Blocks.Add(winner.Block);
        field.Defeat(loser);
    }
}
