using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>The traders of the world: a few carts that each go from one city to another, and a barrow that never stays long.</summary>
public sealed class WorldCarts : Component
{
    private const int Carts = 5;
    private const float CartSpeed = 9;
    private const float BarrowSpeed = 5;

    private static readonly (float Least, float Most) secondsBetweenCarts = (3, 7);
    private static readonly (float Least, float Most) barrowRest = (1, 3);

    private readonly AgentPool pool = new();
    private readonly List<WorldAgent> carts = [];
    private WorldAgent? barrow;

    public IReadOnlyList<WorldAgent> OnTheRoad => carts;

    /// <summary>Puts them back where they were when the world was left; they wait there for <see cref="Begin"/>.</summary>
    public void Restore(WorldManager.CacheData? left)
    {
        pool.Fill(Carts, () => Make("Character/WorldCartNew", "Cart", Const.LAYER_CARTS, CartSpeed, OnCartMoveComplete));
        if (left?.barrow is { } way)
            (barrow = MakeBarrow()).Restore(way with { IsPause = true });
        foreach (var cart in left?.carts ?? [])
            TakeCart().Restore(cart with { IsPause = true });
    }

    public void Begin()
    {
        barrow?.IsPause = false;
        if (barrow is not { IsMoving: true })
            RestBarrow();
        foreach (var cart in carts)
            cart.IsPause = false;
        StartTask(SendCarts());
    }

    /// <summary>A barrow that rests keeps what was noted of it before.</summary>
    public void Save(WorldManager.CacheData left)
    {
        if (barrow is { IsMoving: true })
            left.barrow = barrow.Snapshoot();
        left.carts = [.. carts.Select(static cart => cart.Snapshoot())];
    }

    private static float Draw((float Least, float Most) seconds) => float.Lerp(seconds.Least, seconds.Most, Chance.Any.NextSingle());

    private WorldAgent Make(string model, string name, int layer, float speed, Action<WorldAgent> arrived)
    {
        var agent = WorldFigures.Place(model, Node, name, layer);
        agent.Speed = speed;
        agent.onMoveComplete.Add(arrived);
        return agent;
    }

    private WorldAgent MakeBarrow() => Make("Character/WorldBarrowNew", "Barrow", Const.LAYER_BARROWS, BarrowSpeed, _ => RestBarrow());

    private void RestBarrow() => CallLater(Draw(barrowRest), () =>
    {
        var isNew = barrow == null;
        RandomWay.Send(barrow ??= MakeBarrow(), isNew);
    });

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
