using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;

namespace Hufu.LocalServer.Camp;

/// <summary>The crews that upgrade a player's buildings. Two are free, and two more can be hired permanently.</summary>
internal static class Builders
{
    private const uint Free = 2;
    private const int TimeEffect = 30;

    /// <summary>Attributes that store whether the third and the fourth crew of builders have been hired.</summary>
    private static readonly uint[] hired = [USER_ATTR.SVR_FOREVER_CAMP_BUILDING_UPGRADE_POS_3, USER_ATTR.SVR_FOREVER_CAMP_BUILDING_UPGRADE_POS_4];

    public static uint AtOnce(Player player) => Free + (uint)hired.Count(attribute => player.ReadAttribute(attribute) == 1);

    public static uint SecondsFor(Player player, ICampLevelData level) => (uint)Math.Max(1, Bonuses.Of(player, TimeEffect).Apply(level.LevelUpTime));

    public static void Hire(Player player, uint crew)
    {
        var price = player.Realm.Tables.Get<CampBuildingUpgradePosTable>().find(row => row.ID == crew);
        Refusal.Unless(crew > AtOnce(player), ErrorCode.CampBuildingUpgradePosAlreadyHave);
        Refusal.Unless(crew == AtOnce(player) + 1 && price != null, ErrorCode.CampBuildingUpgradePosCanNotBuy);
        player.Pay(CurrencyType.GOLD, (uint)price!.Money);
        player.SetAttribute(hired[crew - Free - 1], 1);
    }
}
