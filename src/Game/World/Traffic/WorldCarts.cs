using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>
/// The traders on the roads: several carts, and a man with a barrow. A cart disappears when it reaches its destination. The man rests for a few
/// seconds in each city that he reaches, and then walks to another one.
/// </summary>
public sealed class WorldCarts : Component
{
    private const int Carts = 5;
    private const float CartSpeed = 9;
    private const float BarrowSpeed = 5;

    private static readonly (float Least, float Most) secondsBetweenCarts = (3, 7);
    private static readonly (float Least, float Most) barrowRest = (1, 3);

    private readonly AgentPool pool = new();
    private readonly List<WorldAgent> carts = new(Carts);
    private readonly Action sendBarrow;
    private WorldAgent barrow = null!;

    public WorldCarts() => sendBarrow = SendBarrow;

    public IReadOnlyList<WorldAgent> OnTheRoad => carts;

    /// <summary>Places the traders where they were when the player left the world. They don't move until <see cref="Begin"/> is called.</summary>
    public void Restore(WorldManager.CacheData? left)
    {
        pool.Fill(Carts, () => Make("Character/WorldCartNew", "Cart", Const.LAYER_CARTS, CartSpeed, OnCartMoveComplete));
        barrow = Make("Character/WorldBarrowNew", "Barrow", Const.LAYER_BARROWS, BarrowSpeed, _ => RestBarrow());
        barrow.Node.Active = left?.barrow != null;
        if (left?.barrow is { } way)
            barrow.Restore(way with { IsPause = true });
        foreach (var cart in left?.carts ?? [])
            TakeCart().Restore(cart with { IsPause = true });
    }

    public void Begin()
    {
        barrow.IsPause = false;
        if (!barrow.IsMoving)
            RestBarrow();
        foreach (var cart in carts)
            cart.IsPause = false;
        StartTask(SendCarts());
    }

    /// <summary>Stores where the traders are when the player leaves the world.</summary>
    public void Save(WorldManager.CacheData left)
    {
        // The man with the barrow has no route while he rests, so there is nothing to save.
        if (barrow.IsMoving)
            left.barrow = barrow.Snapshoot();
        left.carts = [.. carts.Select(static cart => cart.Snapshoot())];
    }

    /// <summary>Sends out all carts at once. Normally they start one after the other.</summary>
    internal void SendAll()
    {
        while (pool.Count > 0)
            RandomWay.Send(TakeCart(), isNew: true);
    }

    private static float Draw((float Least, float Most) seconds) => float.Lerp(seconds.Least, seconds.Most, Chance.Any.NextSingle());

    private WorldAgent Make(string model, string name, int layer, float speed, Action<WorldAgent> arrived)
    {
        var agent = WorldFigures.Place(model, Node, name, layer);
        agent.Speed = speed;
        agent.onMoveComplete.Add(arrived);
        return agent;
    }

    private void RestBarrow() => CallLater(Draw(barrowRest), sendBarrow);

    private void SendBarrow()
    {
        var isNew = !barrow.Node.Active;
        barrow.Node.Active = true;
        RandomWay.Send(barrow, isNew);
    }

    private IEnumerator<Wait> SendCarts()
    {
        while (true)
        {
            yield return Wait.Seconds(Draw(secondsBetweenCarts));
            if (pool.Count > 0)
                RandomWay.Send(TakeCart(), isNew: true);
        }
    }

    private WorldAgent TakeCart()
    {
        carts.Add(pool.Take());
        return carts[^1];
    }

    private void OnCartMoveComplete(WorldAgent cart)
    {
        carts.Remove(cart);
        pool.Return(cart);
    }
}
