using Hufu.LocalServer.Account;

namespace Hufu.Tests.Shared;

/// <summary>Everything that a player owns and could pay with, for tests that check that nothing is given for free.</summary>
internal sealed class Belongings
{
    /// <summary>
    /// The largest amount that a player can plausibly own. A larger amount reveals a mistake of the server: the server has taken more than the player
    /// had. The amount is then a huge number instead of a negative one, because amounts are unsigned.
    /// </summary>
    private const long Fortune = int.MaxValue;

    private readonly Dictionary<string, long> stocks = [];

    public string? Impossible => stocks.Where(static stock => stock.Value > Fortune).Select(static stock => $"{stock.Value} {stock.Key}").FirstOrDefault();

    public static Belongings Of(Player ruler)
    {
        var record = ruler.Record;
        var own = new Belongings
        {
            stocks =
            {
                ["coins"] = record.Coin, ["gold"] = record.Gold, ["bound gold"] = record.Bindgold, ["wood"] = record.Wood,
                ["stone"] = record.Stone, ["iron"] = record.Iron, ["stamina"] = record.Stamina, ["merit"] = record.Contribution,
                ["exploit"] = record.Exploit, ["reputation"] = record.Reputation, ["experience"] = record.Exp + (record.Level * 1_000_000L),
                ["soldiers"] = record.Soldiers.Sum(static count => count), ["heroes"] = ruler.Heroes.Count,
            },
        };
        foreach (var item in ruler.Items)
            own.stocks[$"items {item.Id}"] = own.stocks.GetValueOrDefault($"items {item.Id}") + item.Num;
        return own;
    }

    /// <summary>Returns whether the player has gained something since <paramref name="before"/> without losing anything.</summary>
    public bool IsGiftTo(Belongings before) => GainSince(before) > 0 && before.stocks.All(stock => stocks.GetValueOrDefault(stock.Key) >= stock.Value);

    public long GainSince(Belongings before) => stocks.Sum(stock => Math.Max(0, stock.Value - before.stocks.GetValueOrDefault(stock.Key)));

    public override string ToString() => string.Join(", ", stocks.Select(static stock => $"{stock.Value} {stock.Key}"));
}
