/*
 * Copies one shop table row into fixed values when the item is created, so only the bought mark
 * changes later. PaymentShop builds new items on each refresh, and PaymentManager takes the price
 * and name for a payment from them.
 */
using System.Globalization;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Tables;

namespace Hufu.Game.Startup.Platform;

/// <summary>One item that players can buy for money.</summary>
public sealed class PaymentShopItem(ShopRechargeData row)
{
    /// <summary>
    /// These numbers must match the table's type column, which is cast without a check.
    /// </summary>
    public enum PayItemType
    {
        WeekCard = 1,
        MonthCard = 2,
        Gold = 3,
    }

    public uint Id { get; } = (uint)row.ItemID;

    public PayItemType ItemType { get; } = (PayItemType)row.Type;

    public int Price { get; } = row.Price();

    /// <summary>The amount of gold that the player gets.</summary>
    public int GoalNumber { get; } = row.GoalNumber;

    /// <summary>Additional gold for the first purchase.</summary>
    public int GiftGoalNumber { get; } = row.GiftGoalNumber;

    public int GiftGoalNumberAfterFirst { get; } = row.GiftGoalNumberAfterFirst;

    public int DayNumValue { get; } = row.DayGoalNumber;

    public int AlwaysFirst { get; } = row.AlwaysFirst;

    public string Des { get; } = row.Des;

    /// <summary>
    /// Depends only on the table, so it stays true after the player has bought the item.
    /// </summary>
    public bool HasFirstBuyBonus => GiftGoalNumber > 0;

    /// <summary>
    /// Starts as false on each refresh, until the server's purchase records or a completed payment
    /// set it.
    /// </summary>
    public bool HasBought { get; set; }

    public string Name
    {
        get
        {
            if (Des.Length > 0)
                return ItemType == PayItemType.Gold ? Util.Fill(Des, GoalNumber) : Util._T(Des);
            // Used only without a description. An undefined type prints as its number, so type 9
            // with id 12 gives "912".
            return ItemType switch
            {
                PayItemType.WeekCard => Util._T("LOC_PAYMENTSHOPITEM_WEEKLY_CARD"),
                PayItemType.MonthCard => Util._T("LOC_PAYMENTSHOPITEM_MONTHLY_CARD"),
                PayItemType.Gold => string.Create(CultureInfo.InvariantCulture, $"{GoalNumber}{Util._T("LOC_UI_COMMON_SPECIAL_MONEY")}"),
                _ => string.Create(CultureInfo.InvariantCulture, $"{ItemType}{Id}"),
            };
        }
    }
}
