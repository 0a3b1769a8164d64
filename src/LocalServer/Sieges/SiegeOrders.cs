using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>Answers requests to command troops in a siege and to inspect the field.</summary>
internal static class SiegeOrders
{
    private const int SecondsOfSign = 120;

    /// <summary>
    /// Returns the player's troop with the given id, and the field of the siege. Refuses the request if the player has no such troop.
    /// </summary>
    /// <param name="isAlive">True if the troop must be alive, false if it must be dead.</param>
    public static (Field Field, Agent Agent) Own(this BattleConnection client, ulong war, uint id, bool isAlive = true)
    {
        var field = client.Siege(war).Field!;
        var agent = field.Agents.Find(agent => agent.Id == id && field.Fighters[agent.Lord].UserId == client.Player.Id) ?? throw new Refusal(ErrorCode.InvalidAgent);
        Refusal.Unless(agent.IsAlive == isAlive, isAlive ? ErrorCode.AgentIsInCD : ErrorCode.InvalidOperation);
        return (field, agent);
    }

    public static WorldWarWorldWarData Rule(this BattleConnection client) => SiegeRules.Of(client.Realm.Tables).War(client.Siege(client.War).War!.Type)!;

    /// <summary>
    /// Orders a troop to move along a path of blocks. If the troop is already on the path, it continues from its current block. Otherwise, the path
    /// must begin at most two blocks away from the troop.
    /// </summary>
    [Answers(MessageId.ReqWorldWarMove)]
    private static WorldWarMoveAck Move(BattleConnection client, ReqWorldWarMove request)
    {
        var (field, agent) = client.Own(request.WorldWarId, request.AgentId);
        var map = field.Map;
        var wished = request.Path.Select(block => (int)block).ToList();
        Refusal.Unless(wished.TrueForAll(map.Has) && wished.Distinct().Count() == wished.Count, ErrorCode.InvalidWorldPathRoute);
        var path = wished[(wished.IndexOf(agent.Block) + 1)..];
        if (path is [var first, ..] && !map.Neighbours(agent.Block).Contains(first))
            path.InsertRange(0, map.Neighbours(agent.Block).Intersect(map.Neighbours(first)).Where(block => map.MayEnter(block, agent.Kind)).Take(1));
        var isWalkable = path.Prepend(agent.Block).Zip(path).All(step => map.Neighbours(step.First).Contains(step.Second) && map.MayEnter(step.Second, agent.Kind));
        Refusal.Unless(isWalkable, ErrorCode.InvalidWorldPathRoute);
        agent.Path.Clear();
        agent.Path.AddRange(path);
        agent.Target = 0;
        return new WorldWarMoveAck { WorldWarId = request.WorldWarId, AgentId = agent.Id };
    }

    [Answers(MessageId.ReqWorldWarDefence)]
    private static WorldWarDefenceAck Stop(BattleConnection client, ReqWorldWarDefence request)
    {
        client.Own(request.WorldWarId, request.AgentId).Agent.Path.Clear();
        return new WorldWarDefenceAck { WorldWarId = request.WorldWarId, AgentId = request.AgentId };
    }

    [Answers(MessageId.ReqWorldWarDefenceTarget)]
    private static WorldWarDefenceTargetAck Aim(BattleConnection client, ReqWorldWarDefenceTarget request)
    {
        var (field, agent) = client.Own(request.WorldWarId, request.AgentId);
        Refusal.Unless(request.BlockId == 0 || field.Map.Neighbours(agent.Block).Contains((int)request.BlockId), ErrorCode.WorldWarAttackTargetWrongBlock);
        agent.Target = (int)request.BlockId;
        return new WorldWarDefenceTargetAck { WorldWarId = request.WorldWarId, AgentId = agent.Id };
    }

    /// <summary>
    /// Makes a troop attack at once instead of at its next regular attack. This is free once in a while; otherwise it costs an item.
    /// </summary>
    [Answers(MessageId.ReqWorldWarAttack)]
    private static WorldWarAttackAck Attack(BattleConnection client, ReqWorldWarAttack request)
    {
        var (field, agent) = client.Own(request.WorldWarId, request.AgentId);
        Refusal.Unless(!client.Siege(request.WorldWarId).IsStill, ErrorCode.WorldWarSceneNotStart);
        var target = field.Agents.Find(other => other.Id == request.TargetAgentId && other.Side == agent.Enemy) ?? throw new Refusal(ErrorCode.WorldWarAttackTargetNone);
        Refusal.Unless(target.IsAlive, ErrorCode.WorldWarAttackTargetDead);
        Refusal.Unless(target.Block == request.BlockId && field.Map.Neighbours(agent.Block).Contains(target.Block), ErrorCode.WorldWarAttackTargetWrongBlock);
        Refusal.Unless(!field.IsSafe(target.Block), ErrorCode.WorldWarAttackTargetProtected);
        var lord = field.Fighters[agent.Lord];
        if (client.Realm.Left(lord.FreeAttack) > 0)
            Bag.TakeOne(client.Player, ItemType.ITEM_WORLD_WAR_ATTACK);
        else
            lord.FreeAttack = client.Realm.Now + (uint)client.Rule().AttackRecoverTimer;
        field.Strike(agent, target);
        return new WorldWarAttackAck { WorldWarId = request.WorldWarId, TargetAgentId = target.Id, TargetAgentName = field.Fighters[target.Lord].Name };
    }

    [Answers(MessageId.ReqWorldWarSign, IsAwaited = true)]
    private static void Sign(BattleConnection client, ReqWorldWarSign request)
    {
        var siege = client.Siege(request.WorldWarId);
        var field = siege.Field!;
        var side = siege.SideOf(client.Player);
        Refusal.Unless(side != Side.Nobody && field.Map.Has((int)request.BlockId), ErrorCode.InvalidOperation);
        field.Army(side).Sign = (int)request.BlockId;
        field.Army(side).SignEnds = field.Second + SecondsOfSign;
        var signs = side == Side.Attacker ? field.News.Events.Block1 : field.News.Events.Block2;
        signs.Add(new SignPointBlock { SignPointBlockId = request.BlockId, SignPointName = client.Player.Name });
    }

    [Answers(MessageId.ReqWorldWarBlockAgents)]
    private static WorldWarBlockAgentsAck List(BattleConnection client, ReqWorldWarBlockAgents request)
    {
        var siege = client.Siege(request.WorldWarId);
        var agents = siege.Field!.On((int)request.BlockId).Select(new SiegeView(siege, client.Player).Stranger);
        return new WorldWarBlockAgentsAck { WorldWarId = request.WorldWarId, BlockId = request.BlockId, Agents = { agents } };
    }
}
