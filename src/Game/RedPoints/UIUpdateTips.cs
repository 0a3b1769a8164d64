/*
 * Holds the objects that decide about the single red dots and connects them to the player's data.
 * Initialize creates the shared Instance and has it follow the current player: Follow registers
 * handlers on the player's change events and on two server pushes. Where a tips object has state
 * of its own to renew, the handler updates it first and only then sends interface events through
 * Send. Changes without such state go straight to TellPages.
 */
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Game.RedPoints;

/// <summary>Decides where the game shows red dots. A red dot means that something needs the player's attention.</summary>
public sealed class UIUpdateTips
{
    /// <summary>
    /// Private, so that instances come only from Initialize, which also connects them to a player.
    /// </summary>
    private UIUpdateTips()
    {
    }

    /// <summary>Null until the player has entered the game for the first time since the program started.</summary>
    public static UIUpdateTips Instance { get; private set; } = null!;

    public UiTipsBag uiTipsBag { get; } = new();

    public UITipsBanquet uiTipsBanquet { get; } = new();

    public UiTipsPvp uiTipsPvp { get; } = new();

    public UiTipsPve uiTipsPve { get; } = new();

    public UiTipsSocial uiTipsSocial { get; } = new();

    public UITipsGenerals uiTipsGenerals { get; } = new();

    public UITipsFeast uiTipsFeast { get; } = new();

    public UITipsBio uiTipsBio { get; } = new();

    /// <summary>
    /// IsHeroListTipActive counts the souls afresh each time it is asked, so Follow needs no
    /// handler for them.
    /// </summary>
    public UiTipsHeroList uiTipsHeroList { get; } = new();

    public UITipsGuild uiTipsGuild { get; } = new();

    public UITipsWeapon uiTipWeapon { get; } = new();

    /// <summary>
    /// No handler in Follow updates this object. It asks the server when WorldObjectiveTips is
    /// called, and notifies the pages itself after a successful answer.
    /// </summary>
    public UITipsWorldObjectives uiTipsWorldObjectives { get; } = new();

    public UITipsHeroStarUp uiTipsHeroStarUp { get; } = new();

    public UITipsFunction UITipsFunction { get; } = new();

    public UITipsSkillBook uiTipsBook { get; } = new();

    public UITipsAdviser uiTipsAdviser { get; } = new();

    public UITipsFindMonster uiTipsFindMonster { get; } = new();

    public UITipsFuLi uiTipsFuLi { get; } = new();

    public UITipsHuoYue uiTipsHuoYue { get; } = new();

    public UITipsActive uiTipsActive { get; } = new();

    public UITipsExchangeAct uiTipsExcAct { get; } = new();

    public UITipsShop uiTipsShop { get; } = new();

    public UITipOnLineAward uiTipOnLineAweard { get; } = new();

    /// <summary>Creates the <see cref="Instance"/> for the current player.</summary>
    /// <param name="force">Whether to replace an existing instance. This is necessary each time the player enters the game, because the player's data
    /// is then a new object.</param>
    public static void Initialize(bool force)
    {
        if (Instance != null && !force)
            return;
        // Starts with new tips objects, so results kept in their own fields, such as SoulNum or
        // Stage, begin at 0 again.
        Instance = new UIUpdateTips();
        Instance.Follow(Player);
    }

    private static void Send(params ReadOnlySpan<string> events)
    {
        foreach (var name in events)
            MenuManager.Instance.sendEvent(name);
    }

    private static void TellPages() => Send(Const.UIEvents.ON_UPDATE_MAINUI_TIPS);

    private void Follow(PlayerData player)
    {
        Pushes.Take(MessageId.PuzzleEventDoneReq, uiTipsFuLi.OnHeroCollectChanged);
        Pushes.Take(MessageId.SevenDayEventDoneReq, uiTipsFuLi.OnSevenQueChanged);
        player.OnItemsChanged.Add(OnUpdateItemChanged);
        player.OnNormalMoneyChanged.Add(TellPages);
        player.OnSkillFragmentChanged.Add(OnSkillFragmentChanged);
        player.OnBanquetChanged.Add(TellPages);
        player.PlayerAttributeData.OnAttributeChanged.Add(OnUpdateAttrChanged);
        player.OnUnreadChange.Add(TellPages);
        player.OnMailChanged.Add(static () => Send(Const.UIEvents.ON_UPDATE_MAINUI_TIPS, Const.UIEvents.ON_UPDATE_MAINUI_EMAIL_EFF));
        player.OnMailAwardGet.Add(static _ => TellPages());
        player.OnMailDelete.Add(TellPages);
        player.OnHeroesChanged.Add(OnUpdateHeroesChanged);
        player.OnPlayerLevelChanged.Add(OnPlayerLevelChanged);
        player.OnRankChanged.Add(uiTipsActive.GetChuJiangAward);
        // FirstRechargeOffer.Claim raises this event before it sends its interface events, so the
        // order there matters to pages that read uiTipsActive.
        player.OnFirstRechargeRewarded.Add(uiTipsActive.GetIsGetFirstAward);
        player.FuncOpenData.OnFuncOpened.Add(UITipsFunction.Add);
    }

    private void OnUpdateItemChanged(List<long> list, List<long> subList)
    {
        // Must come before the events, because GetBagPropTips counts the items that are added
        // here. With list [7, 8] and subList [8], only item 7 can become new, and only if the
        // player still has some of it.
        uiTipsBag.UpdateBagPropTips(list, subList);
        Send(Const.UIEvents.EVENT_REFRESH_MAIN_UI_BANQUET_TIPS, Const.UIEvents.ON_UPDATE_MAINUI_TIPS);
    }

    private void OnSkillFragmentChanged(List<long> list, List<long> subList)
    {
        uiTipsBook.UpdateSkillBookPropTips(list);
        TellPages();
    }

    private void OnUpdateAttrChanged(List<uint> keys)
    {
        // Copies the changed arena counters to the player, then works out the highest active award
        // again, whatever the keys are. If the flags of awards 20 and 60 are both 1, the result is
        // 60.
        uiTipsPvp.PvpTipsUpdate(keys);
        uiTipsFuLi.FollowTalentSeek(ActivityHelper.IsNewDay(keys));
        uiTipsHuoYue.HuoYueTipsUpdate();
        uiTipsActive.OnAttributesChanged(keys);
        Send(Const.UIEvents.ON_UPDATE_MAINUI_TIPS, Const.UIEvents.TIPS_MINIUI_EVENT);
    }

    private void OnPlayerLevelChanged()
    {
        uiTipsActive.GetJiJinAward();
        uiTipsActive.GetJiJinAward_1();
        TellPages();
    }

    private void OnUpdateHeroesChanged(List<long> list, List<DataChangeType> changes)
    {
        // The two lists are parallel: each id is paired with the change at the same position, and
        // only TYPE_ADD makes a hero new.
        uiTipsHeroList.UpdateHeroList(list, changes);
        uiTipsBio.GetHeroIsShowRedPoint();
        Send(Const.UIEvents.EVENT_ADVISER_SET_MILITARY, Const.UIEvents.ON_UPDATE_MAINUI_TIPS);
    }
}
