using Hufu.LocalServer.Account;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Camp;

/// <summary>The resource that a building of the camp produces and stores.</summary>
/// <param name="Gathered">Type of the goals that count how much of the resource the player has collected.</param>
/// <param name="Times">Type of the goals that count how often the player has collected the resource.</param>
/// <param name="Effect">Id of the effect that increases output and capacity; 0 if there is none.</param>
internal sealed record Yield(AwardItemType Good, GoalType Gathered, GoalType Times, int Effect = 0)
{
    private const uint PlainSpeed = 100;

    public static IReadOnlyDictionary<CampType, Yield> All { get; } = new Dictionary<CampType, Yield>
    {
        [CampType.MarketCamp] = new(AwardItemType.COIN, GoalType.CAMP_COIN, GoalType.CAMP_COIN_TIMES, Effect: 11),
        [CampType.FarmlandCamp] = new(AwardItemType.PROVISIONS, GoalType.CAMP_PROVISIONS, GoalType.CAMP_PROVISIONS_TIMES, Effect: 12),
        [CampType.WoodCamp] = new(AwardItemType.WOOD, GoalType.CAMP_WOOD, GoalType.CAMP_WOOD_TIMES),
        [CampType.StoneCamp] = new(AwardItemType.STONE, GoalType.CAMP_STONE, GoalType.CAMP_STONE_TIMES),
        [CampType.IronCamp] = new(AwardItemType.IRON, GoalType.CAMP_IRON, GoalType.CAMP_IRON_TIMES),
    };

    public uint Room(Player player, ICampStoreData level) => Raise(Bonus(player), (int)(level.OutputPerHour * level.OutputHourLimit));

    /// <summary>
    /// Returns the amount in store now. The amount can exceed the capacity, because the capacity can fall, for example when the player's country
    /// loses a city.
    /// </summary>
    public uint Stored(Player player, CampBuilding building, ICampStoreData level)
    {
        var bonus = Bonus(player);
        var seconds = (ulong)player.Realm.Since(building.Counted);
        var grown = seconds * Raise(bonus, level.OutputPerHour);
        foreach (var boost in building.Boosts.Where(boost => boost.End > building.Counted))
            grown += Math.Min(seconds, boost.End - building.Counted) * (ulong)level.OutputPerHour * (boost.Speed - PlainSpeed) / PlainSpeed;
        return Math.Max(building.Stored, (uint)Math.Min(Room(player, level), building.Stored + grown / GameCalendar.Hour));
    }

    private static uint Raise(Bonuses bonus, float plain) => (uint)(plain * (1 + bonus.Percent) + bonus.Addition);

    private Bonuses Bonus(Player player) => Effect == 0 ? default : Bonuses.Of(player, Effect);
}
