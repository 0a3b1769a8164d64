using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Tables;
using NetMsg;
using static Hufu.Protocol.USER_ATTR;
using static Hufu.Tables.GiftBagType;

namespace Hufu.Game.RedPoints;

/// <content>The red dots for gift bags. A gift bag has a red dot if the player can buy it and hasn't looked at it yet.</content>
public sealed partial class UITipsActive
{
    private const int ExpGiftTip = 28;
    private const int RandomGiftTip = 29;
    private const int HeroGiftTip = 49;

    /// <summary>The first of three consecutive red dot ids, for gift bags that are sold in limited numbers.</summary>
    private const int LimitedGiftTip = 51;

    private readonly HashSet<int> readGifts = [];

    /// <summary>
    /// Returns whether the player can buy the next gift bag of a series now. The second bag is available right after the first. For each later bag,
    /// the player must wait until the next month begins.
    /// </summary>
    /// <param name="lastTime">Unix time of the last purchase.</param>
    /// <param name="index">Index of the bag that was bought last. The first bag has the index 0.</param>
    public static bool IsGiftStageCanBuy(long lastTime, uint index)
    {
        var wasFirstBag = index == 0;
        var last = Util.ConvertDateTime(lastTime);
        var isNewMonth = (last.Year, last.Month) != (Timer.Now.Year, Timer.Now.Month);
        return wasFirstBag || isNewMonth;
    }

    /// <summary>Hides the red dot of a gift bag that the player has looked at.</summary>
    public void SetActivityGiftRead(int id)
    {
        var isGiftBag = id is (>= 27 and <= 30) or (>= 49 and <= 61) or (>= 67 and <= 70);
        if (!isGiftBag)
            return;
        readGifts.Add(id);
        Tell(id, false);
    }

    public void OnGetActivityGiftTipsNewPlayer(int tip, GiftBagType type) =>
        GetAttr(CLI_FOREVER_ACTIVITY_KEY_NEW_PLAYER_GIFTBAG, () => GetActivityGiftTipsLimit(tip, type));

    public void OnGetActivityGiftTipsRANDOM() => GetAttr(CLI_FOREVER_ACTIVITY_KEY_RANDOM_GIFTBAG, () => GetActivityGiftTipsLimit(RandomGiftTip, RANDOM));

    public void OnGetActivityGiftTipsEXP() => GetAttr(CLI_FOREVER_ACTIVITY_KEY_EXP_GIFTBAG, () => CheckGift(ExpGiftTip, static bags =>
        Player.PlayerLevel <= ActivityGiftBagTable.Instance.findByType(EXP)?.MaxLv && IsLeft(bags, EXP)));

    public void OnGetActivityGiftTipsStage(int tip, GiftBagType type) =>
        GetAttr(CLI_FOREVER_ACTIVITY_KEY_STAGE_GIFTBAG, () => CheckGift(tip, bags => IsNewMonth(bags, type)));

    public void OnGetActivityGiftTipsHeroStage() => GetAttr(CLI_FOREVER_ACTIVITY_KEY_HEROGIFT_GIFTBAG, () =>
    {
        if (PlatformUtils.IsKorea())
            Tell(HeroGiftTip, false);
        else
            CheckGift(HeroGiftTip, static bags => IsNewMonth(bags, STAGE, HEROGIFT));
    });

    public void GetActivityGiftTipsLimit(int tip, GiftBagType type) => CheckGift(tip, bags => IsLeft(bags, type));

    public void GetActivityGiftTipsLimitNum1() => GetActivityGiftTipsLimit(LimitedGiftTip, LIMITNUM_ACT_1);

    public void GetActivityGiftTipsLimitNum2() => GetActivityGiftTipsLimit(LimitedGiftTip + 1, LIMITNUM_ACT_2);

    public void GetActivityGiftTipsLimitNum3() => GetActivityGiftTipsLimit(LimitedGiftTip + 2, LIMITNUM_ACT_3);

    /// <summary>Whether the player can still buy a gift bag of this type. Types without a table row have no limit.</summary>
    private static bool IsLeft(SCGetGiftBagInfo bags, GiftBagType type) => ActivityGiftBagTable.Instance.findByType(type) is not { } row
        || !bags.Giftbag.Any(bag => bag.Gifttype == (uint)type && bag.Num >= row.LimitNum);

    private static bool IsNewMonth(SCGetGiftBagInfo bags, params GiftBagType[] types) =>
        bags.Giftbag.Where(bag => bag.Flagtime > 0 && types.Contains((GiftBagType)bag.Gifttype)).MaxBy(static bag => bag.Flagtime) is not { } last
        || IsGiftStageCanBuy(last.Flagtime, last.Idx);

    private Check[] GiftChecks()
    {
        return
        [
            NewPlayer(activity: 44, tip: 27), NewPlayer(60, 58), NewPlayer(61, 55), NewPlayer(62, 56), NewPlayer(63, 57),
            Staged(activity: 45, tip: 30, STAGE), Staged(66, 60, STAGE_1),
            new(Activity: 46, OnGetActivityGiftTipsEXP, CLI_FOREVER_ACTIVITY_KEY_EXP_GIFTBAG),
            new(Activity: 48, OnGetActivityGiftTipsRANDOM, CLI_FOREVER_ACTIVITY_KEY_RANDOM_GIFTBAG),
            Staged(49, HeroGiftTip, HEROGIFT), Staged(67, 61, HEROGIFT_1), Staged(68, 67, HEROGIFT_2),
            Limited(activity: 53, tip: 50, LIMITNUM_DAY), Limited(54, 51, LIMITNUM_DAY), Limited(55, 52, LIMITNUM_DAY), Limited(56, 53, LIMITNUM_DAY),
            Limited(69, 68, LIMITNUM_ACT_8), Limited(70, 69, LIMITNUM_ACT_9), Limited(71, 70, LIMITNUM_ACT_10),
        ];

        Check NewPlayer(int activity, int tip) =>
            new(activity, () => OnGetActivityGiftTipsNewPlayer(tip, NEW_PLAYER), CLI_FOREVER_ACTIVITY_KEY_NEW_PLAYER_GIFTBAG);

        Check Staged(int activity, int tip, GiftBagType type) =>
            new(activity, () => OnGetActivityGiftTipsStage(tip, type), CLI_FOREVER_ACTIVITY_KEY_STAGE_GIFTBAG);

        Check Limited(int activity, int tip, GiftBagType type) => new(activity, () => GetActivityGiftTipsLimit(tip, type));
    }

    private void CheckGift(int tip, Func<SCGetGiftBagInfo, bool> canBuy)
    {
        if (readGifts.Contains(tip))
            Tell(tip, false);
        else
            Ask(MessageId.CSGetGiftBagInfo, null, (SCGetGiftBagInfo bags) => Tell(tip, canBuy(bags)));
    }
}
