using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>A gift that the player owns, in a list, with the friendship that it would gain with a hero.</summary>
public sealed class GiftListGift : Component
{
    public Image GoodsTexture;

    /// <summary>Shown if the hero likes this kind of gift.</summary>
    public Label GiftInterest;

    /// <summary>Shown if the hero gives something in return. The page controls this.</summary>
    public Node ReturnTip;

    public Label GiftNumber;
    public Label GiftName;
    public Label GiftFriendship;
    public Sprite Frame;
    public Node Selected;

    /// <summary>Covers gifts that can't be given. The page controls this.</summary>
    public Node Black;

    public LocalPropData? GiftData { get; private set; }

    public int HeroClass { get; private set; }

    public int ItemId => GiftData?.BasePropData.ID ?? 0;

    /// <summary>The friendship that the gift is worth to any hero.</summary>
    public int ExtraValue => GiftData?.BasePropData.ExtraValue ?? 0;

    /// <summary>Factor by which this hero values this kind of gift more or less than others do.</summary>
    public float Factor { get; private set; } = 1;

    public int FriendShipValue { get; private set; }

    /// <summary>Returns which fraction of its value a gift with this number of stars still has at the current level of friendship.</summary>
    public static float GetRadio(int heroClass, LocalPropData gift) =>
        Player.GetHeroFriendshipByClass(heroClass) is { } friendship
        && HeroFriendshipLevelUpTable.Instance.findByLevel(friendship.Level)?.GiftValuePercent is { } shares
        && gift.BasePropData.Star - 1 is >= 0 and var place && place < shares.Length
            ? shares[place]
            : 1;

    /// <summary>Returns the friendship that one such gift gains.</summary>
    public static int WorthOf(LocalPropData gift, int heroClass) =>
        (int)(FactorOf(gift.BasePropData, heroClass) * gift.BasePropData.ExtraValue * GetRadio(heroClass, gift));

    public static float FactorOf(ItemPropData gift, int heroClass) =>
        HeroHeroClassTable.Instance.findById(heroClass) is { } hero && Array.IndexOf(hero.GiftType, gift.ExtraID) is >= 0 and var kind ? hero.Interest[kind] : 1;

    public void InitGiftData(LocalPropData gift, int heroClass)
    {
        GiftData = gift;
        HeroClass = heroClass;
        var item = gift.BasePropData;
        Factor = FactorOf(item, heroClass);
        GiftInterest.Node.Active = Factor > 1;
        GiftName.Text = Util._T(item.Name);
        GiftName.Color = Const.GetItemNameColorByStar(item.Star);
        GiftNumber.Text = $"{gift.Number}";
        Frame.SpriteName = Const.GetItemFrameNameByStar(item.Star);
        ItemIconLoader.Load(GoodsTexture, item);
        FriendShipValue = GetFriendshipValue();

        // With a float, 1.2 would become 121 percent.
        GiftFriendship.Text = Wording.Beside($"+{FriendShipValue}", $"{Math.Ceiling((decimal)GetRadio(heroClass, gift) * 100):0}%");
        Black.Active = ReturnTip.Active = false;
    }

    public int GetFriendshipValue() => GiftData == null ? 0 : WorthOf(GiftData, HeroClass);
}
