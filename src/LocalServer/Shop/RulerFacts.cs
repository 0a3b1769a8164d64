using Hufu.LocalServer.Account;
using Hufu.Tables;

namespace Hufu.LocalServer.Shop;

/// <summary>Provides values to the formulas in the design tables, for example the player's level.</summary>
internal sealed class RulerFacts(Player player) : ExpressionBase
{
    public int Level { get; } = (int)player.Record.Level;

    public int Rank { get; } = (int)player.Record.Rank;

    public int Rate { get; } = 1;

    public int Times { get; } = 1;

    public int Round { get; init; } = 1;

    public int Random(int min, int max) => player.Realm.Chance.Next(min, max);
}
