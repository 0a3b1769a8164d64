using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>A gift in the list of gifts that the player can give to a hero. It shows how much the friendship with the hero would grow.</summary>
public sealed class GiftListGift : Component
{
    public Image GoodsTexture;

    /// <summary>Shown if the hero particularly likes this kind of gift.</summary>
    public Label GiftInterest;

    /// <summary>Shown if the hero would give a present in return. The page that lists the gifts decides this.</summary>
    public Node ReturnTip;

    public Label GiftNumber;
    public Label GiftName;
    public Label GiftFriendship;
    public Sprite Frame;
    public Node Selected;

    /// <summary>A dark cover for gifts that the player can't give. At the moment, no page shows the cover.</summary>
    public Node Black;

    public LocalPropData? GiftData { get; private set; }

    public int HeroClass { get; private set; }

    public int ItemId => GiftData?.BasePropData.ID ?? 0;

    /// <summary>
    /// The friendship points that the gift normally brings. The hero's taste (<see cref="Factor"/>) and a second factor (<see cref="GetRadio"/>) are
    /// not yet included.
    /// </summary>
    public int ExtraValue => GiftData?.BasePropData.ExtraValue ?? 0;

    /// <summary>How much the hero likes this kind of gift: the gained friendship is multiplied by this. 1 is normal.</summary>
    public float Factor { get; private set; } = 1;

    public int FriendShipValue { get; private set; }

    /// <summary>
    /// Returns a factor for the friendship points that a gift brings. The factor depends on the gift's stars and on the current level of the
    /// friendship.
    /// </summary>
    public static float GetRadio(int heroClass, LocalPropData gift) =>
        Player.GetHeroFriendshipByClass(heroClass) is { } friendship
        && HeroFriendshipLevelUpTable.Instance.findByLevel(friendship.Level)?.GiftValuePercent is { } shares
        && gift.BasePropData.Star - 1 is >= 0 and var place && place < shares.Length
            ? shares[place]
            : 1;

    /// <summary>Returns how much the friendship with a hero grows when the player gives one gift of this kind.</summary>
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

        // Convert the factor to decimal to remove the tiny rounding error of the float. Otherwise, rounding up would turn 120 percent into 121.
        GiftFriendship.Text = Wording.Beside($"+{FriendShipValue}", $"{Math.Ceiling((decimal)GetRadio(heroClass, gift) * 100):0}%");
        Black.Active = ReturnTip.Active = false;
    }

    public int GetFriendshipValue() => GiftData == null ? 0 : WorthOf(GiftData, HeroClass);
}
