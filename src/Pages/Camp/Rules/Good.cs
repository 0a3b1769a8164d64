using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Camp;

/// <summary>One of the five resources that buildings and soldiers cost.</summary>
/// <param name="Id">One of the numbers in <see cref="Const.ConsumeResourceTypeId"/>.</param>
/// <param name="NameKey">Its name in a list of costs.</param>
/// <param name="WordKey">Its name within a sentence.</param>
internal sealed record Good(int Id, CurrencyType Currency, AwardItemType Award, string Icon, string NameKey, string WordKey)
{
    public static Good Provisions { get; } =
        new(0, CurrencyType.PROVISIONS, AwardItemType.PROVISIONS, "CommonProvision", "LOC_ITEM_SOURCE_TYPEDESC_15", "LOC_UI_COMMON_PROVISIONS");

    public static Good Wood { get; } = new(1, CurrencyType.WOOD, AwardItemType.WOOD, "CommonWood", "LOC_ITEM_SOURCE_TYPEDESC_16", "LOC_UI_COMMON_WOOD");

    public static Good Stone { get; } = new(2, CurrencyType.STONE, AwardItemType.STONE, "CommonStone", "LOC_ITEM_SOURCE_TYPEDESC_17", "LOC_UI_COMMON_STONE");

    public static Good Iron { get; } = new(3, CurrencyType.IRON, AwardItemType.IRON, "CommonIron", "LOC_ITEM_SOURCE_TYPEDESC_18", "LOC_UI_RESOURCE_IRON_NAME");

    public static Good Money { get; } =
        new(4, CurrencyType.COIN, AwardItemType.COIN, "CampMoneyAvailable", "LOC_UI_COMMON_NORMAL_MONEY", "LOC_UI_COMMON_NORMAL_MONEY");

    /// <summary>The resources in the order in which a list of costs shows them.</summary>
    public static Good[] All { get; } = [Money, Provisions, Wood, Iron, Stone];

    public long Held => Currency switch
    {
        CurrencyType.PROVISIONS => Player.Provisions,
        CurrencyType.WOOD => Player.Wood,
        CurrencyType.STONE => Player.Stone,
        CurrencyType.IRON => Player.Iron,
        _ => Player.NormalMoney,
    };

    /// <summary>Returns the events that are raised when the player's resources or items change. Pages that show costs listen to them.</summary>
    public static AnyNotice[] Changes(PlayerData player) =>
        [player.OnItemsChanged, player.OnNormalMoneyChanged, player.OnProvisionsChanged, player.OnWoodChanged, player.OnStoneChanged, player.OnIronChanged];

    /// <summary>
    /// Looks in the bag for boxes that contain one of the missing resources, and offers to open them. Looks for the most valuable resource first.
    /// </summary>
    /// <returns>Whether the bag contains such a box.</returns>
    public static bool OffersBoxes(IEnumerable<Good> lacking) =>
        lacking.OrderByDescending(static good => good.Id).Any(static good => MenuHelper.TryShowGetBagItemBoxPage(good.Id));

    /// <summary>Returns whether the player has enough gold. If not, offers ways to get more.</summary>
    public static bool HasGold(int price)
    {
        if (Player.SpecialMoney + Player.BindSpecialMoney >= price)
            return true;
        MenuHelper.ShowMessageBoxConfirmByCurrencyType(CurrencyType.GOLD);
        return false;
    }

    /// <summary>Asks the player to confirm a purchase if they have enough gold, otherwise offers ways to get more.</summary>
    public static void OfferForGold(int price, string questionKey, Action buy)
    {
        if (!HasGold(price))
            return;
        MenuHelper.Confirm(Util.Fill(questionKey, price), buy);
    }

    public int CostOf(ICampLevelData level) => Currency switch
    {
        CurrencyType.PROVISIONS => level.LevelUpProvisions,
        CurrencyType.WOOD => level.LevelUpWood,
        CurrencyType.STONE => level.LevelUpStone,
        CurrencyType.IRON => level.LevelUpIron,
        _ => level.LevelUpCost,
    };

    public void ShowWays() => MenuHelper.ShowGetWayMessageBoxUI(Id, this == Money ? SourceItemType.NORMAL_MONEY : SourceItemType.RESOURCE, varType: Award);
}
