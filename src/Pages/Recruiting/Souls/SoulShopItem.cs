/*
 * Draws one offer, both in the shop's list and at the top of the details panel. `InitItem`
 * resolves the goods to an item, a hero card or a hero class whose souls are sold, picks the texts
 * and frame for that case, and then sets the marks common to all. It also stores `GoodData`,
 * `Index`, `Desc` and `Hero`, which the shop and the details panel read, so it must run before
 * they do.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Recruiting;

/// <summary>One offer of the soul shop: a hero, souls of a hero, or an item.</summary>
public sealed class SoulShopItem : Component
{
    private static readonly Color itemName = Color.Parse("FCE093");
    private static readonly Color heroName = Color.Parse("F8F0DC");

    public Image IconTexture;
    public Sprite FramSprite;
    public Sprite Bg;
    public Label NameLabel;
    public Label NumberLabel;
    public Label PriceLabel;
    public Sprite PriceTypeSprite;
    public Node SellOutSprite;
    public Node Select;
    public Node InTeam;
    public Node OutStanding;
    public Node Discount;
    public Node SfxObj;
    public Node SfxDiscount;

    public LocalGoodsData GoodData { get; private set; }

    /// <summary>Index among the shop's goods.</summary>
    public int Index { get; private set; }

    /// <summary>
    /// Not drawn here; the details panel shows it.
    /// </summary>
    public string Desc { get; private set; } = "";

    /// <summary>The hero who is sold or whose souls are sold; null for items.</summary>
    public HeroHeroData? Hero { get; private set; }

    /// <summary>
    /// With a limit of 1, an offer bought 0 times is for sale and one bought once is sold out. If
    /// the shop's rules are missing, the comparison with null is false and nothing counts as sold
    /// out.
    /// </summary>
    public bool IsSoldOut => GoodData.BuyTimes >= SoulShop.Rules?.BuyTime;

    public void InitItem(LocalGoodsData goods, int index)
    {
        // Set first, because `IsSoldOut` further down reads it.
        GoodData = goods;
        Index = index;
        var thing = new ThingFacts(goods.ItemType, goods.ItemId);
        // Souls name a hero class and not a card, so a card of that class is looked up. Its result
        // also decides the icon, the name color and the team mark below.
        Hero = thing.Person is { } person ? HeroHeroTable.Instance.findByClass(person.ID) : thing.Card;
        var isHero = goods.ItemType == AwardItemType.HERO;
        if (thing.Item is { } item)
            Show(Util._T(item.Name), Util._T(item.Desc), item.Star, Const.GetItemFrameNameByStar(item.Star));
        else if (thing.Card is { } card)
            Show(thing.Name, thing.Description, card.Star, Const.GetCardHeroFrame(card.Class));
        else if (thing.Person != null)
            ShowSouls(thing.Person);
        IconTexture.Texture = Hero != null ? ResourceManager.getHeroIconByClass(Hero.Class) : ResourceManager.getItemIcon((uint)goods.ItemId);
        NameLabel.Color = Hero != null ? heroName : itemName;
        InTeam.Active = Hero != null && Player.GetClassInTeam(Hero.Class);
        OutStanding.Active = goods.IsOutstanding;
        Discount.Active = goods.IsDiscount;
        // Lit for whole heroes only. Souls also have a `Hero`, so testing that instead would light
        // them too.
        SfxObj.Active = isHero;
        SfxDiscount.Active = isHero && goods.IsDiscount;
        // One reading of `IsSoldOut` grays the three images and shows the sold-out mark, so they
        // can't disagree.
        IconTexture.Gray = FramSprite.Gray = Bg.Gray = SellOutSprite.Active = IsSoldOut;
        PriceTypeSprite.SpriteName = Const.GetShopCurrencySpriteName(goods.CurrencyType, goods.CurrencyID);
        NumberLabel.Text = $"{goods.Number}";
        // The same price that the details panel checks before buying.
        PriceLabel.Text = $"{goods.DiscountPrice}";
        // Drawing an entry again always drops its mark; only a click in `SoulShop` sets it.
        Select.Active = false;
    }

    private void ShowSouls(HeroHeroClassData person)
    {
        var name = Util._T(person.Name1);
        // The number of souls to collect comes from the row for the hero's stars, or is 0 without
        // a row.
        var desc = Util.Fill("LOC_UI_SOULSHOPITEM_COLLECT_AND_EXCHANGE", HeroGeneralSoulTable.Instance.findByStar(person.BaseStar)?.Number ?? 0, name);
        // The background is one star below the frame: a hero with a base star of 4 gets background
        // 3 and frame 4.
        Show(Util.Fill("LOC_UI_SOULSHOPITEM_GENERAL_SOUL", name), desc, person.BaseStar - 1, Const.GetGeneralSoulFrameByStar(person.BaseStar));
    }

    private void Show(string name, string desc, int groundStar, string frame)
    {
        NameLabel.Text = name;
        Desc = desc;
        Bg.SpriteName = Const.GetItemBgNameByStar(groundStar);
        FramSprite.SpriteName = frame;
    }
}
