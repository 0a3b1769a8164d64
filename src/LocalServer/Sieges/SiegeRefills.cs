/*
 * Spends a player's gold, provisions and reserve soldiers on troops in a siege, and turns troops
 * into supply carts and back. Each request about a single troop first passes client.Own, which
 * refuses a troop that isn't the player's or is in the wrong state, alive or dead. Field then
 * makes the change. Feeding and reinforcing change the field before the payment, because the
 * amount that Field returns sets the price, while a revival has a price known beforehand. The cart
 * limit and the cart list both rely on CartsOf, so they count the same troops.
 */
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>
/// Answers requests to resupply troops in a siege with provisions and soldiers, to bring back beaten troops, and to load and unload supply carts.
/// </summary>
internal static class SiegeRefills
{
    /// <summary>
    /// Runs on the field's clock and only between hires for gold. Drawing from the player's own
    /// reserve neither checks nor starts this wait.
    /// </summary>
    private const int SecondsBetweenHires = 60;
    private const int PriceOfRebirth = 50;
    private const int HighestPriceOfRebirth = 200;

    [Answers(MessageId.ReqWorldWarSceneRecoverProvisions)]
    private static WorldWarSceneRecoverProvisionsAck Feed(BattleConnection client, ReqWorldWarSceneRecoverProvisions request)
    {
        var (field, agent) = client.Own(request.WorldWarId, request.AgentId);
        var record = client.Player.Record;
        // With gold, the player's stock sets no limit. Without it, the stock is passed as the
        // limit, and a stock above int.MaxValue is clamped instead of turning negative in the
        // conversion.
        var eaten = field.Feed(agent, request.UseGold ? int.MaxValue : int.CreateSaturating(record.Stamina));
        Refusal.Unless(eaten > 0, record.Stamina == 0 ? ErrorCode.NotEnoughProvisions : ErrorCode.InvalidOperation);
        if (request.UseGold)
            client.Player.Pay(CurrencyType.BIND_GOLD, Price(eaten, client.Rule().ProvisionsRecover));
        else
            client.Player.Pay(CurrencyType.PROVISIONS, (uint)eaten);
        return new WorldWarSceneRecoverProvisionsAck { WorldWarId = request.WorldWarId, AgentId = agent.Id };
    }

    [Answers(MessageId.ReqWorldWarSceneRecoverSoldiers)]
    private static WorldWarSceneRecoverSoldiersAck Reinforce(BattleConnection client, ReqWorldWarSceneRecoverSoldiers request)
    {
        var (field, agent) = client.Own(request.WorldWarId, request.AgentId);
        var reserve = client.Player.Record.Soldiers;
        Refusal.Unless(!request.UseGold || field.SecondsTo(agent.NextHire) == 0, ErrorCode.WorldWarSceneRecoverCD);
        var joined = field.Reinforce(agent, request.UseGold ? int.MaxValue : int.CreateSaturating(reserve[0]));
        // This must come before the bookkeeping below, so that a request by which nobody joins
        // costs nothing and starts no waiting time.
        Refusal.Unless(joined > 0, ErrorCode.RecoverTeamSoldiersError);
        agent.Brought += joined;
        if (request.UseGold)
        {
            client.Player.Pay(CurrencyType.BIND_GOLD, Price(joined, client.Rule().SoldierRecover));
            agent.NextHire = field.Second + SecondsBetweenHires;
        }
        else
        {
            reserve[0] -= (uint)joined;
        }
        return new WorldWarSceneRecoverSoldiersAck { WorldWarId = request.WorldWarId, AgentId = agent.Id };
    }

    [Answers(MessageId.CSBattleAgentBirthNow, IsAwaited = true)]
    private static void Revive(BattleConnection client, CSBattleAgentBirthNow request)
    {
        var (field, agent) = client.Own(request.WorldWarId, request.AgentId, isAlive: false);
        // The price grows with each defeat up to the cap: 50 after the first, 150 after the third,
        // 200 from the fourth on. Paying comes before reviving, so an exception from the payment
        // leaves the troop dead.
        client.Player.Pay(CurrencyType.BIND_GOLD, (uint)Math.Min(HighestPriceOfRebirth, PriceOfRebirth * agent.Defeats));
        field.Revive(agent);
    }

    [Answers(MessageId.ReqWorldWarCartLoad)]
    private static WorldWarCartLoadAck Load(BattleConnection client, ReqWorldWarCartLoad request)
    {
        var (field, agent) = client.Own(request.WorldWarId, request.AgentId);
        // The limit applies to the whole side, not to each player. The new cart isn't counted yet,
        // hence the strict comparison: with a limit of 3, the third cart is accepted and the
        // fourth refused.
        Refusal.Unless(CartsOf(field, agent.Side).Count() < client.Rule().CartNumber, ErrorCode.TooManyCarts);
        field.LoadCart(agent);
        return new WorldWarCartLoadAck { WorldWarId = request.WorldWarId, AgentId = agent.Id };
    }

    [Answers(MessageId.ReqWorldWarCartUnload)]
    private static WorldWarCartUnloadAck Unload(BattleConnection client, ReqWorldWarCartUnload request)
    {
        var (field, agent) = client.Own(request.WorldWarId, request.AgentId);
        Refusal.Unless(agent.IsCart, ErrorCode.InvalidAgent);
        // LoadedAt is the second at which loading is complete, so a cart can't be unloaded while
        // any of that time is left.
        Refusal.Unless(field.SecondsTo(agent.LoadedAt) == 0, ErrorCode.AgentIsInCD);
        field.UnloadCart(agent);
        return new WorldWarCartUnloadAck { WorldWarId = request.WorldWarId, AgentId = agent.Id };
    }

    [Answers(MessageId.ReqWorldWarCartList)]
    private static WorldWarCartListAck List(BattleConnection client, ReqWorldWarCartList request)
    {
        var siege = client.Siege(request.WorldWarId);
        var field = siege.Field!;
        // Lists the carts of all players on the viewer's side, which is why Show looks up each
        // cart's own lord.
        return new WorldWarCartListAck { WorldWarId = request.WorldWarId, Agents = { CartsOf(field, siege.SideOf(client.Player)).Select(Show) } };

        WorldWarSceneCartAgent Show(Agent cart) => new()
        {
            AgentId = cart.Id,
            UserId = field.Fighters[cart.Lord].UserId,
            UserName = field.Fighters[cart.Lord].Name,
            UserLevel = field.Fighters[cart.Lord].Level,
            UserTitle = field.Fighters[cart.Lord].Title,
            CurrentHealth = (uint)cart.Soldiers,
            TotalHealth = (uint)cart.FullStrength,
            CurrentCartProvisions = (uint)cart.Load,
            TotalCartProvisions = (uint)field.FullLoad(cart),
            BlockId = (uint)cart.Block,
            SoldierType = (uint)cart.Kind,
            HeroId = cart.Hero,
        };
    }

    private static IEnumerable<Agent> CartsOf(Field field, Side side) => field.Agents.Where(agent => agent.IsCart && agent.Side == side);

    /// <summary>
    /// Rounds down but charges at least 1 gold: at 100 units for one gold, 250 units cost 2 and 30
    /// units cost 1. The inner Max prevents a division by zero if the table holds 0.
    /// </summary>
    private static uint Price(int amount, int forOneGold) => (uint)Math.Max(1, amount / Math.Max(1, forOneGold));
}
