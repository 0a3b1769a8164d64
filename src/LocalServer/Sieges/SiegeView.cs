/*
 * Turns the live state of a siege into status messages for one viewer. Whole and Changes both
 * start with Figures, which fills in the totals of both armies and the viewer's own results and
 * troops. Whole then adds every block and building, while Changes adds only those named in the
 * news, together with the events. Troops standing on a block are described by Stranger, the
 * viewer's own troops in more detail by Own. The struct holds nothing but the siege and the
 * viewer, and the siege must have its battlefield and war when a message is built.
 */
using Hufu.LocalServer.Account;
using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>Builds the status messages of a siege for one player.</summary>
internal readonly struct SiegeView(Siege siege, Player viewer)
{
    /// <summary>
    /// The exclamation mark only silences the compiler. Without a battlefield, the first access to
    /// a member of the result throws.
    /// </summary>
    private Field Field => siege.Field!;

    /// <summary>Returns the fighters of a side, the best first.</summary>
    public static List<Fighter> Ranking(Field field, Side side) => [.. field.Fighters.Where(fighter => fighter.Side == side).OrderByDescending(fighter => fighter.Score)];

    /// <summary>
    /// Returns the complete state for a player who enters the siege. It must contain all blocks and buildings, because the client creates its markers
    /// from this message only.
    /// </summary>
    public WorldWarStatusAck Whole()
    {
        var status = Figures([]);
        status.Blocks.Add(Field.Map.Blocks.Select(block => block.ID).Select(Block));
        status.Buildings.Add(Field.Works.Select(Building));
        // A scripted siege takes its scene changes from the script. Only a siege without one lets
        // the field add its rain to the message.
        if (siege.Script is { } script)
            status.EnvironmentChangeId.Add(script.SceneChanges);
        else
            Field.ShowRain(status);
        return status;
    }

    public WorldWarStatusAck Changes(Happenings news)
    {
        var status = Figures(news.Reborn);
        status.Blocks.Add(news.Blocks.Select(Block));
        // Merging appends the repeated fields of the events to the message, including the attacks
        // of all troops. These are therefore cleared and added again, keeping only attacks by
        // troops in status.Agents, which Figures has filled with the viewer's own. Only the
        // message is changed, so news.Events keeps its full list.
        status.MergeFrom(news.Events);
        status.Attacks.Clear();
        status.Attacks.Add(news.Events.Attacks.Where(attack => status.Agents.Any(agent => agent.AgentId == attack.AgentId)));
        foreach (var block in news.Works)
        {
            // If the block no longer has works, the entry carries just the block id, and its
            // health and other values stay at zero.
            status.Buildings.Add(Field.WorksOn(block) is { } works ? Building(works) : new WorldWarSceneBuildingState { BlockId = (uint)block });
            // The index refers to the entry added just above. A shot is reported only if the block
            // of its tower is among news.Works.
            status.Buildings[^1].Effect.Add(news.Shots.Where(shot => shot.Tower == block).Select(shot => shot.Arrow));
        }
        return status;
    }

    /// <summary>
    /// Describes a troop together with its lord, without its path, morale, provisions or target.
    /// Block uses it for everyone on a block, the viewer's own troops included.
    /// </summary>
    public WorldWarSceneBlockAgent Stranger(Agent agent)
    {
        var lord = Field.Fighters[agent.Lord];
        return new WorldWarSceneBlockAgent
        {
            AgentId = agent.Id,
            UserId = lord.UserId,
            UserName = lord.Name,
            UserLevel = lord.Level,
            UserTitle = lord.Title,
            CurrentHealth = (uint)agent.Soldiers,
            TotalHealth = (uint)agent.FullStrength,
            AttackCD = (uint)Field.SecondsTo(agent.NextBlow),
            SoldierType = (uint)agent.Kind,
            IsCart = agent.IsCart,
            HeroId = agent.Hero,
            MultiKill = (uint)agent.Streak,
            GuildName = lord.Guild,
        };
    }

    /// <summary>
    /// The casts carry over the bare numbers, so the values of Kind and Side must stay equal to
    /// those of the message enums.
    /// </summary>
    private static WorldWarSceneBuildingState Building(Works works) => new()
    {
        BlockId = (uint)works.Block,
        Type = (WorldWarSceneBuildingType)works.Kind,
        Occupied = (WorldWarSceneForceType)works.Side,
        CurrentHealth = (uint)works.Health,
        TotalHealth = (uint)works.FullHealth,
        CurrentStorage = (uint)works.Stock,
        TotalStorage = (uint)works.FullStock,
    };

    /// <summary>
    /// Creates a message with the state of both armies, the player's results and the player's forces. The callers add the blocks (hexagons of the
    /// map) and the buildings.
    /// </summary>
    private WorldWarStatusAck Figures(HashSet<uint> reborn)
    {
        // A lambda in a struct can't use the struct's own members or constructor parameters, so
        // the lambdas below need the field and the record as locals.
        var field = Field;
        var record = viewer.Record;
        var status = new WorldWarStatusAck
        {
            WorldWarId = siege.War!.Id,
            LeftTime = viewer.Realm.Left(siege.War.EndLeftTime),
            Provisions = { field.Armies.Select(army => (uint)army.Provisions) },
            Soldiers = { field.Armies.Select(army => (uint)army.Soldiers) },
            AgentsNumber = { (uint)field.Agents.Count(agent => agent.Side == Side.Attacker), (uint)field.Agents.Count(agent => agent.Side == Side.Defender) },
            MyGold = record.Gold + record.Bindgold,
            MyProvisions = record.Stamina,
            MySoldiers = record.Soldiers[0],
            Star = siege.Script?.Stars(field) ?? 0,
        };
        // A viewer who isn't among the fighters gets only the general figures. The personal
        // results stay at zero and the list of troops stays empty.
        if (field.Fighters.Find(fighter => fighter.UserId == record.Id) is not { } own)
            return status;
        status.MyKill = (uint)own.Kills;
        status.MyDead = (uint)own.Losses;
        status.MyScore = (uint)own.Score;
        status.MyExploit = own.Exploit;
        // Ranks are counted within the viewer's own side and start at 1. Sorting keeps the order
        // of equal scores, so with 90, 70 and 70 the two equal fighters get ranks 2 and 3, in
        // their order in field.Fighters.
        status.MyRank = (uint)Ranking(field, own.Side).IndexOf(own) + 1;
        // This is the moment on the realm's clock when the next free attack is due, not a number
        // of seconds left like the waiting times in Own.
        status.AttackPower = own.FreeAttack;
        foreach (var agent in field.Agents.Where(agent => field.Fighters[agent.Lord] == own))
            status.Agents.Add(Own(agent, reborn.Contains(agent.Id)));
        return status;
    }

    /// <summary>
    /// The state follows from the path alone: a troop with blocks left to walk is moving, any other
    /// is defending. The waiting times are sent as seconds left on the field's clock, and a
    /// DefenceTarget of 0 means that no block is targeted.
    /// </summary>
    private WorldWarSceneAgent Own(Agent agent, bool isReborn) => new()
    {
        AgentId = agent.Id,
        UserId = viewer.Id,
        IsRebirth = isReborn,
        ClusterIdOrTeamPos = (ulong)agent.Team,
        State = agent.Path.Count > 0 ? WorldWarSceneForceState.StateMove : WorldWarSceneForceState.StateDefence,
        CurrentHealth = (uint)agent.Soldiers,
        TotalHealth = (uint)agent.FullStrength,
        CurrentBlockId = (uint)agent.Block,
        DefenceTarget = (uint)agent.Target,
        Path = { agent.Path.Select(block => (uint)block) },
        Morale = (uint)agent.Morale,
        Provisions = (uint)agent.Provisions,
        SoldierType = (uint)agent.Kind,
        Attack = (uint)Field.BlowOf(agent),
        IsCart = agent.IsCart,
        CartProvisions = (uint)agent.Load,
        TotalDead = (uint)agent.Defeats,
        AttackCD = (uint)Field.SecondsTo(agent.NextBlow),
        MoveCD = (uint)Field.SecondsTo(agent.NextStep),
        CartWaitingTime = (uint)Field.SecondsTo(agent.LoadedAt),
        BirthTime = (uint)Field.SecondsTo(agent.Rebirth),
        RecoverTime = (uint)Field.SecondsTo(agent.NextHire),
    };

    private WorldWarSceneBlockState Block(int block)
    {
        var crowd = Field.On(block);
        // MaxBy returns null for an empty block, which then reports a streak of 0 and no name.
        // Streaks of 0, 3 and 1 give 3 and the name of that troop's lord. If all are 0, the name
        // stays empty; it must not be null, because protobuf strings reject null.
        var hero = crowd.MaxBy(agent => agent.Streak);
        return new WorldWarSceneBlockState
        {
            BlockId = (uint)block,
            Occupied = (WorldWarSceneForceType)Field.Holder(block),
            Number = (uint)crowd.Count,
            Multikill = (uint)(hero?.Streak ?? 0),
            Multikillname = hero is { Streak: > 0 } ? Field.Fighters[hero.Lord].Name : "",
            Heroid = { crowd.Select(agent => agent.Hero) },
            Agents = { crowd.Select(Stranger) },
        };
    }
}
