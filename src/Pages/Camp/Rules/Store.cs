using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>One of the five buildings that produce a resource. The building stores the resource until the player collects it.</summary>
/// <param name="NameKey">The building's name in messages.</param>
/// <param name="Effect">Id of the effect that increases the building's output; 0 for none.</param>
internal sealed record Store(CampType Kind, Good Good, string NameKey, int Effect = 0)
{
    /// <summary>Production speed without a boost, in percent.</summary>
    public const int PlainSpeed = 100;

    private const int Hour = 3600;

    /// <summary>The player can collect the resource once the building contains more than <see cref="PlainOutput"/> divided by this number.</summary>
    private const int LeastShareOfHour = 30;

    /// <summary>
    /// All five buildings that produce a resource. If the player collects from several at once, the resources are collected in this order.
    /// </summary>
    public static Store[] All { get; } =
    [
        new(CampType.MarketCamp, Good.Money, "LOC_UI_CITY_MARKET_NAME", Bonus.MarketOutput),
        new(CampType.FarmlandCamp, Good.Provisions, "LOC_UI_CAMP_NAME_FARMLAND", Bonus.FarmlandOutput),
        new(CampType.StoneCamp, Good.Stone, "LOC_UI_CITY_STONE_NAME"),
        new(CampType.WoodCamp, Good.Wood, "LOC_UI_CITY_WOOD_NAME"),
        new(CampType.IronCamp, Good.Iron, "LOC_UI_CITY_IRON_NAME"),
    ];

    public House House => new(Kind);

    /// <summary>
    /// Whether the building is in the camp's resource area. This is true for the farmland, the lumber yard, the quarry and the mine, but not for the
    /// market.
    /// </summary>
    public bool IsInValley => Kind != CampType.MarketCamp;

    public bool TakesBoosts => Kind is CampType.MarketCamp or CampType.FarmlandCamp;

    public Bonus Bonus => Effect == 0 ? default : Bonus.Of(Effect);

    /// <summary>Output per hour without any bonus.</summary>
    public float PlainOutput => (House.Row as ICampStoreData)?.OutputPerHour ?? 0;

    /// <summary>Output per hour including the bonus.</summary>
    public long Output => (long)Bonus.Raise(PlainOutput);

    /// <summary>If the store contains at least this amount, it counts as full.</summary>
    public int Cap => House.Row is ICampStoreData row ? (int)(row.OutputPerHour * row.OutputHourLimit) : 0;

    /// <summary>The largest amount that the store can hold: <see cref="Cap"/> plus the building's bonus.</summary>
    public int Room => House.Row is ICampStoreData row ? RoomAt(row) : 0;

    public bool IsFullOutputFree => House.State?.FullOutputFreeTime == 0;

    public bool IsFull => House.Row != null && Stored >= Cap;

    public bool CanBeCollected => IsFull || PlainOutput / LeastShareOfHour < Stored;

    /// <summary>
    /// The current amount: what the server has reported last, plus the output since then. The server calculates it in the same way.
    /// </summary>
    public long Stored
    {
        get
        {
            if (House.State is not { } state)
                return 0;
            return state.OutputData + (state.FullOutputData != 0 ? Cap : Grown(state));
        }
    }

    public static Store? Of(CampType kind)
    {
        foreach (var store in All)
        {
            if (store.Kind == kind)
                return store;
        }

        return null;
    }

    public int OutputAt(ICampStoreData level) => (int)Bonus.Raise(level.OutputPerHour);

    public int RoomAt(ICampStoreData level) => (int)Bonus.Raise((int)(level.OutputPerHour * level.OutputHourLimit));

    private long Grown(CampState state)
    {
        long seconds = House.Camp.GetPassedTime(Kind);
        var grown = seconds * Output;
        for (var i = 0; i < state.SpeedUp.Count; i++)
            grown += Math.Min(seconds, state.SpeedUp[i].LeftTime) * (long)PlainOutput * Math.Max(0, (long)state.SpeedUp[i].Speed - PlainSpeed) / PlainSpeed;
        return grown / Hour;
    }
}
