using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Pages.Shop;

/// <summary>One offer in the list of a shop.</summary>
public sealed class GoodsListGoods : Component
{
    public GoodsListNormal GoodNormal;
    public GoodsListLimit GoodLimit;
    public Node Selected;

    /// <summary>Its place in the shop.</summary>
    public int Index { get; set; }

    public LocalGoodsData? GoodsData { get; private set; }

    /// <summary>The face that is shown.</summary>
    public GoodsListNormal Face => GoodLimit.Node.Active ? GoodLimit : GoodNormal;

    public void InitGoodsData(LocalGoodsData goods, ShopKind shop)
    {
        GoodsData = goods;
        GoodLimit.Node.Active = shop.IsReduced(goods);
        GoodNormal.Node.Active = !GoodLimit.Node.Active;
        Face.Show(goods, shop);
    }
}
