namespace Hufu.Game.RedPoints;

/// <summary>Ids of the activities in the server's calendar and in the design tables.</summary>
public static class ActivityId
{
    public const int ActivityChuJiangId = 1;
    public const int ActivityJijinId = 4;
    public const int ActivityRebateId = 6;
    public const int Draws = 7;
    public const int ActivityCampBaseId = 8;
    public const int ActivityBarrackId = 9;
    public const int ActivitySiegeKill = 10;
    public const int ActivityRebateHighId = 11;
    public const int Spending = 12;
    public const int Shop = 14;
    public const int SpringDraw = 18;
    public const int ActivityLevelJijinId = 19;

    /// <summary>Id of the first wheel of fortune. Two more wheels have the next ids.</summary>
    public const int Wheel = 21;

    /// <summary>Id of the first recharge shop. Two more shops have the next ids.</summary>
    public const int RechargeShop = 24;

    public const int ActivityDailyRechargeId = 27;
    public const int BorderScore = 28;
    public const int ResourceScore = 29;
    public const int WeaponScore = 30;
    public const int WarScore = 31;

    /// <summary>Id of the first activity in which players exchange items. Three more such activities have the next ids.</summary>
    public const int Exchange = 32;

    public const int MonthCard = 39;
    public const int WeekCard = 40;
    public const int FirstRecharge = 41;
    public const int GiftCode = 43;
    public const int SingleRecharge = 50;
    public const int TotalRecharge = 51;
    public const int DailyOffers = 57;
    public const int SmallDailyOffers = 58;
    public const int HighFund = 59;
}
