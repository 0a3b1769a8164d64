namespace Hufu.LocalServer.Activities;

/// <summary>The activities that the servers support. The values are row ids of the activity table.</summary>
internal enum Activity
{
    Rank = 1,
    Draws = 7,
    CampBase = 8,
    Training = 9,
    Kills = 10,
    Spending = 12,
    OnlineTime = 15,
    BorderScore = 28,
    ResourceScore = 29,
    WeaponScore = 30,
    WarScore = 31,
    TalentSeek = 42,
    GiftCode = 43,
    SingleRecharge = 50,
    TotalRecharge = 51,
    DailyOffers = 57,
    SmallDailyOffers = 58,
    WeekCard = 101,
    MonthCard = 102,
    FirstRecharge = 103,
}
