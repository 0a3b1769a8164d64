using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Pages.Shop;

/// <summary>Layout of an offer at a reduced price, with the old price crossed out beside the new one.</summary>
public sealed class GoodsListLimit : GoodsListNormal
{
    public Label GoodsCostDiscount;
    public Node DiscountNode;
    public Label Discount;

    public override void Show(LocalGoodsData goods, ShopKind shop)
    {
        base.Show(goods, shop);
        GoodsCostDiscount.Text = Util.GetNumber(goods.DiscountPrice);
        DiscountNode.Active = shop.IsSale;
        Discount.Text = GoodsLook.DiscountOf(goods);
    }
}
