using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Shop;

/// <summary>Name and pictures of an offer: an item, a hero or hero souls.</summary>
internal readonly record struct GoodsLook(string Name, string Frame, int GroundStar, Texture? Icon, bool IsHead)
{
    /// <summary>Size of a hero's portrait relative to the frame. <see cref="ItemShare"/> applies to all other pictures.</summary>
    private const float HeadShare = 0.92f;
    private const float ItemShare = 0.71f;

    private static readonly Color itemName = Color.Parse("FCE093");

    public static GoodsLook Of(LocalGoodsData goods) => new ThingFacts(goods.ItemType, goods.ItemId) switch
    {
        { Item: { } item } =>
            new(Util._T(item.Name), Const.GetItemFrameSpriteNameByStar(item.Star), item.Star, ItemIcons.Of(item), IsHead: false),
        { Card: { } hero } =>
            new(Util._T(hero.Name1), Const.GetCardHeroFrame(hero.Class), hero.Star, ResourceManager.getHeroIconById(hero.ID), IsHead: true),
        { Person: { } hero } => new(
            Util.Fill("LOC_UI_GOODSLISTGOODS_GENERAL_SOUL", Util._T(hero.Name1)), Const.GetGeneralSoulFrameByStar(hero.BaseStar), hero.BaseStar - 1,
            ResourceManager.getHeroIconByClass(hero.ID), IsHead: true),
        _ => new("", Const.GetItemFrameSpriteNameByStar(1), 1, null, IsHead: false),
    };

    /// <summary>
    /// Returns the discount as text, for example "25% off". The text of the Korean edition contains the remaining price instead, in percent of the
    /// full price.
    /// </summary>
    public static string DiscountOf(LocalGoodsData goods) =>
        PlatformUtils.IsKorea() ? Util.Fill("LOC_UI_GOODSLISTGOODS_DISCOUNT", goods.Discount) : Wording.Reduction(goods.Discount);

    public void Show(Label name, Sprite frame, Sprite ground, Image icon, bool isSoldOut)
    {
        name.Text = Name;
        name.Color = itemName;
        frame.SpriteName = Frame;
        ground.SpriteName = Const.GetItemBgNameByStar(GroundStar);
        icon.Texture = Icon;
        icon.Size = new Vector2(frame.Width * (IsHead ? HeadShare : ItemShare));
        icon.Node.Active = Icon != null;
        frame.Gray = ground.Gray = icon.Gray = isSoldOut;
    }
}
