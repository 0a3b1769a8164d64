namespace Hufu.Game.RedPoints;

/// <summary>Ids of the activities' red dots. Those of the gift bags are defined in <see cref="UITipsActive"/>.</summary>
public static class ActivityTip
{
    public const int FirstRecharge = 1;
    public const int WeekCard = 2;
    public const int Rank = 3;
    public const int Fund = 4;
    public const int SingleRecharge = 5;
    public const int TotalRecharge = 6;
    public const int Rebate = 7;
    public const int HighRebate = 8;
    public const int GiftCode = 10;
    public const int Draws = 11;
    public const int CampBase = 12;
    public const int Training = 13;
    public const int MonthCard = 14;
    public const int SmallWeekBox = 15;
    public const int WeekBox = 16;
    public const int Kills = 17;
    public const int Spending = 25;
    public const int Shop = 26;
    public const int SpringDraw = 32;
    public const int LevelFund = 33;
    public const int ResourceScore = 35;
    public const int WeaponScore = 36;
    public const int WarScore = 37;

    /// <summary>
    /// Id of the red dot for the first of the three shops that only open after a recharge. The next two ids belong to the other two shops.
    /// </summary>
    public const int RechargeShop = 38;

    public const int BorderScore = 41;
    public const int DailyRecharge = 42;
    public const int Wheel3 = 43;
    public const int Wheel1 = 44;
    public const int Wheel2 = 45;
    public const int HighFund = 62;

    /// <summary>Id of the red dot for the first barbarian legion. The next ids belong to the other barbarian legions.</summary>
    public const int Barbarians = 1000;

    /// <summary>
    /// Id of the red dot for the first activity in which the player can exchange items for awards. The next ids belong to the other activities of
    /// this kind.
    /// </summary>
    public const int ActivityExchangeIndex = 2000;

    public static bool IsOffer(int tip) => tip is SmallWeekBox or WeekBox or SingleRecharge or TotalRecharge or WeekCard or MonthCard;
}
