using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>One offer of a shop.</summary>
public sealed class LocalGoodsData
{
    /// <summary>The item's row; null for goods that aren't items.</summary>
    public ItemPropData? BasePropData { get; init; }

    /// <summary>The hero that the shop of heroes sells; 0 elsewhere.</summary>
    public int HeroID { get; set; }

    /// <summary>A hero, a hero class or an item, as <see cref="ItemType"/> says.</summary>
    public int ItemId { get; init; }

    public int Number { get; init; }

    public CurrencyType CurrencyType { get; init; }

    public int CurrencyID { get; init; }

    public int Price { get; init; }

    public int BuyTimes { get; init; }

    public bool IsOutstanding { get; init; }

    public bool IsDiscount { get; init; }

    /// <summary>What is left to pay, in percent.</summary>
    public int Discount { get; init; }

    public int MaxBuyNum { get; set; }

    public AwardItemType ItemType { get; init; }

    /// <summary>The price after the discount, rounded up.</summary>
    public int DiscountPrice => IsDiscount && Discount > 0 ? (int)(((long)Price * Discount + 99) / 100) : Price;
}
