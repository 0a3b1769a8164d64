/*
 * Fills the details panel of the shop page from one offer and the shop's rules. UpdateGoodsInfo
 * looks up the thing on sale as ThingFacts, lets GoodsLook set the name and pictures, and takes
 * the type, description and owned number from Describe. The component keeps no offer of its own,
 * so PropShopUI has to call it again whenever the selection, the goods or the player's belongings
 * change.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Shop;

/// <summary>Details of the selected offer: its description, how many the player owns, and whether it is still available.</summary>
public sealed class GoodsDetail : Component
{
    public Label PropName;
    public Label PropDes;
    public Image PropTexture;
    public Sprite PropFrame;
    public Sprite PropBg;
    public Label ItemTypeName;
    public Label Owned;
    public Label PropNumber;
    public Node DiscountNode;
    public Label Discount;
    public Node ItemSellOut;

    public void UpdateGoodsInfo(LocalGoodsData goods, ShopKind shop)
    {
        var thing = new ThingFacts(goods.ItemType, goods.ItemId);
        ItemSellOut.Active = shop.Left(goods) == 0;
        GoodsLook.Of(goods).Show(PropName, PropFrame, PropBg, PropTexture, ItemSellOut.Active);
        // Must follow GoodsLook.Show, which has already written the name of hero souls in the
        // wording of the goods list.
        if (thing.Person != null)
            PropName.Text = Util.Fill("LOC_UI_PROPSHOPUI_GENERAL_SOUL", thing.Name);
        DiscountNode.Active = shop.IsReduced(goods);
        Discount.Text = GoodsLook.DiscountOf(goods);
        PropNumber.Node.Active = shop.Id == Const.Shops.SHOP_TIMELIMIT;
        PropNumber.Text = Util.Fill("LOC_UI_PROPSHOPUI_TODAY_PURCHASE", goods.BuyTimes, shop.Limit(goods));
        var (kind, description, owned) = Describe(thing);
        ItemTypeName.Text = kind.Length > 0 ? Util.Fill("LOC_UI_PROPSHOPUI_TYPE", Util._T(kind).Trim()) : "";
        PropDes.Text = description;
        Owned.Text = Util.Fill("LOC_UI_PROPSHOPUI_HAVE", owned);
    }

    /// <summary>
    /// The first pattern that matches decides what is counted: pieces in the bag for an item,
    /// heroes of the same class for a card, souls for a person. Anything else gets empty texts and
    /// 0, and the caller then leaves the type line blank.
    /// </summary>
    private static (string Kind, string Description, int Owned) Describe(ThingFacts thing) => thing switch
    {
        { Item: { } item } =>
            (GetTypeNameByType(item.Type), thing.Description, Player.GetPropByid(item.ID)?.Number ?? 0),
        { Card: { } hero } =>
            ("LOC_UI_FONT_SERIF_MAIN_GENERALS", thing.Description, Player.GetHeroesByClass(hero.Class).Count),
        { Person: { } hero } => (
            "LOC_UI_HEROLIST_TAB_LEFT_2",
            Util.Fill("LOC_UI_PROPSHOPUI_COLLECT_AND_EXCHANGE", HeroGeneralSoulTable.Instance.findByStar(hero.BaseStar)?.Number, Util._T(hero.Name1)),
            Player.GetGeneralSoulByClass(hero.ID)),
        _ => ("", "", 0),
    };

    private static string GetTypeNameByType(ItemType type) => type switch
    {
        ItemType.ITEM_MATERIAL => "LOC_UI_PROPSHOPUI_MATERIAL",
        ItemType.ITEM_BOOK_SKILL => "LOC_UI_PROPSHOPUI_SKILL_BOOK",
        ItemType.ITEM_GIFT => "LOC_UI_PROPSHOPUI_PREFERENCE",
        ItemType.ITEM_QUEST or ItemType.ITEM_DEPUTE_QUEST => "LOC_UI_FONT_SERIF_TASK_TASK",
        _ => "LOC_UI_PROPSHOPUI_COMSUMABLES",
    };
}
