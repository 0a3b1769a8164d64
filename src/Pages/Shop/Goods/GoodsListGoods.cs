using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Pages.Shop;

public sealed class GoodsListGoods : Component
{
    public GoodsListNormal GoodNormal;
    public GoodsListLimit GoodLimit;
    public Node Selected;

    /// <summary>Index among the shop's goods.</summary>
    public int Index { get; set; }

    public LocalGoodsData? GoodsData { get; private set; }

    /// <summary>The layout that is shown: <see cref="GoodLimit"/> if the price is reduced, otherwise <see cref="GoodNormal"/>.</summary>
    public GoodsListNormal Face => GoodLimit.Node.Active ? GoodLimit : GoodNormal;

    public void InitGoodsData(LocalGoodsData goods, ShopKind shop)
    {
        GoodsData = goods;
        GoodLimit.Node.Active = shop.IsReduced(goods);
        GoodNormal.Node.Active = !GoodLimit.Node.Active;
        Face.Show(goods, shop);
    }
}
