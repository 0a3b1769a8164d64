using Hufu.LocalServer.Net;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.LocalServer.Sieges;

/// <summary>
/// Supplies the troops in a siege. Barns give provisions to the troops near them, and barracks give soldiers. Carts bring provisions to troops that
/// are farther away. Barns and barracks are refilled from the reserves of their side.
/// </summary>
internal static class Supplies
{
    private const int SecondsBetweenRounds = 5;

    public static void Supply(this Field field)
    {
        if (field.Second % SecondsBetweenRounds != 0)
            return;
        foreach (var store in field.Works)
        {
            if (store is not { Kind: Kind.BARN or Kind.BARRACK, Side: not Side.Nobody })
                continue;
            var isBarn = store.Kind == Kind.BARN;
            var rates = field.Stores(store.Side);
            var rate = isBarn ? rates.RecoverProvisionsRate : Math.Max(1, rates.RecoverSoldierRate * field.Par / Field.UsualStrength);
            var before = store.Stock;
            foreach (var agent in field.Agents.Where(agent => agent.IsAlive && field.Serves(store, agent)))
                store.Stock -= isBarn ? field.Feed(agent, Math.Min(rate, store.Stock)) : field.Reinforce(agent, Math.Min(rate, store.Stock));
            Restock(field.Army(store.Side), store, rate);
            if (store.Stock != before)
                field.News.Works.Add(store.Block);
        }
    }

    public static int HungerOf(this Field field, Agent agent) => field.Rules.Of(agent).ProvisionsMax - agent.Provisions;

    /// <summary>Gives a troop as many of the offered provisions as it can still carry. Returns the amount given.</summary>
    public static int Feed(this Field field, Agent agent, int offer)
    {
        var taken = Math.Min(offer, field.HungerOf(agent));
        agent.Provisions += taken;
        return taken;
    }

    /// <summary>Adds soldiers to a troop and returns how many have joined.</summary>
    public static int Reinforce(this Field field, Agent agent, int offer)
    {
        var joined = Math.Min(offer, agent.FullStrength - agent.Soldiers);
        agent.Soldiers += joined;
        if (joined > 0)
            field.News.Blocks.Add(agent.Block);
        return joined;
    }

    public static int FullLoad(this Field field, Agent agent) => (int)(field.Rules.Of(agent).ProvisionsMax * field.Rules.Of(agent).CartLoadFactor);

    /// <summary>
    /// Loads provisions from a barn, which turns the troop into a cart. The troop must be on the block of a barn that belongs to its side.
    /// </summary>
    public static void LoadCart(this Field field, Agent agent)
    {
        Refusal.Unless(!agent.IsCart, ErrorCode.AgentIsCartAlready);
        if (field.WorksOn(agent.Block) is not { Kind: Kind.BARN } barn || barn.Side != agent.Side)
            throw new Refusal(ErrorCode.AgentIsNotInBuilding);
        Refusal.Unless(barn.Stock > 0, ErrorCode.WorldWarResourceNotEnough);
        agent.Load = Math.Min(barn.Stock, field.FullLoad(agent));
        barn.Stock -= agent.Load;
        agent.LoadedAt = field.Second + field.Rules.Of(agent).LoadTime;
        agent.NextStep = agent.LoadedAt;
        field.News.Works.Add(barn.Block);
        field.News.Blocks.Add(agent.Block);
    }

    /// <summary>
    /// Distributes a cart's load to the troops next to it, those with the fewest provisions first. The rest returns to the side's stores.
    /// </summary>
    public static void UnloadCart(this Field field, Agent cart)
    {
        var beside = field.Map.Neighbours(cart.Block).Append(cart.Block).SelectMany(field.On).Where(agent => agent.Side == cart.Side);
        foreach (var agent in beside.OrderBy(agent => agent.Provisions))
            cart.Load -= field.Feed(agent, cart.Load);
        field.Army(cart.Side).Provisions += cart.Load;
        cart.Load = 0;
        field.News.Blocks.Add(cart.Block);
    }

    private static void Restock(Army army, Works store, int rate)
    {
        var isBarn = store.Kind == Kind.BARN;
        var brought = Math.Min(Math.Min(rate, store.FullStock - store.Stock), isBarn ? army.Provisions : army.Soldiers);
        store.Stock += brought;
        if (isBarn)
            army.Provisions -= brought;
        else
            army.Soldiers -= brought;
    }
}
