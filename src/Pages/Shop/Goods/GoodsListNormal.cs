/*
 * Fills one entry of the goods list from an offer and the shop's rules. GoodsListLimit extends
 * Show for reduced offers and adds the lower price in a label of its own, which is why the full
 * price is written here even then.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Pages.Shop;

/// <summary>Layout of an offer at its normal price.</summary>
public class GoodsListNormal : Component
{
    public Label GoodsName;
    public Sprite Frame;
    public Sprite Background;
    public Image GoodsTexture;
    public Label GoodsNumber;
    public Sprite GoodsCostIcon;
    public Label GoodsCostNumber;
    public Node SellOut;
    public Label Times;

    public virtual void Show(LocalGoodsData goods, ShopKind shop)
    {
        var left = shop.Left(goods);
        SellOut.Active = left == 0;
        GoodsLook.Of(goods).Show(GoodsName, Frame, Background, GoodsTexture, isSoldOut: left == 0);
        Times.Node.Active = shop.ShowsLimits || shop.SellsByPiece;
        // The offer's Number is the stock in shops that sell by piece and the pack size elsewhere,
        // so it is visible either here or in GoodsNumber, never in both.
        Times.Text = Util.Fill("LOC_UI_GOODSLISTGOODS_LIMIT_PURCHASE", shop.SellsByPiece ? goods.Number : left);
        GoodsCostIcon.SpriteName = Const.GetShopCurrencySpriteName(goods.CurrencyType, goods.CurrencyID);
        GoodsCostNumber.Text = Util.GetNumber(goods.Price);
        GoodsNumber.Node.Active = !shop.SellsByPiece;
        GoodsNumber.SetNumber(goods.Number);
    }
}
