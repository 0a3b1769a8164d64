using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>An offer of a shop.</summary>
public sealed class LocalGoodsData
{
    /// <summary>The table row of the offered item. Null if the shop offers something else, such as a hero.</summary>
    public ItemPropData? BasePropData { get; init; }

    /// <summary>Id of the offered hero in the hero shop; 0 in other shops.</summary>
    public int HeroID { get; set; }

    /// <summary>
    /// Id of what the shop offers: an item, a hero's card, or the hero whose souls are sold. <see cref="ItemType"/> says which of them it is.
    /// </summary>
    public int ItemId { get; init; }

    public int Number { get; init; }

    public CurrencyType CurrencyType { get; init; }

    public int CurrencyID { get; init; }

    public int Price { get; init; }

    public int BuyTimes { get; init; }

    public bool IsOutstanding { get; init; }

    public bool IsDiscount { get; init; }

    /// <summary>The reduced price in percent of the full price: 80 means that 20% are saved.</summary>
    public int Discount { get; init; }

    public int MaxBuyNum { get; set; }

    public AwardItemType ItemType { get; init; }

    /// <summary>The price that the player pays. A reduced price is rounded up.</summary>
    public int DiscountPrice => IsDiscount && Discount > 0 ? (int)(((long)Price * Discount + 99) / 100) : Price;
}
