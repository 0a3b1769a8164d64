using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>
/// Decides what follows a battle, depending on the kind of battle. This happens when the player returns from the field, or at once if they skipped
/// the battle.
/// </summary>
internal static class BattleSequel
{
    private const int NoEvent = -1;

    private static MenuManager Pages => MenuManager.Instance;

    public static DailyLimitActivityActivityData? ActivityOf(EnterBattleData battle) =>
        DailyLimitActivityActivityTable.Instance.find(row => row.ID == battle.ActivityId);

    /// <summary>Stores what should happen when the player returns to the world after the battle, such as opening a page.</summary>
    public static void Remember(EnterBattleData battle)
    {
        if (ReturnOf(battle, Player) is not { } page)
            return;
        WorldMenuRestoreManager.addLastWorldUI(page, isClear: true);
        Pages.sendEvent(Const.UIEvents.EVENT_HERO_CHALLENGE_PLAYER_ENTER_BATTLE);
        if (battle.BattleType is not (EnterBattleType.NewAdv or EnterBattleType.LimitTimeBattle))
            Player.AdvDataNew.isFirstReachHero = false;
    }

    /// <summary>
    /// Continues the game after the player has skipped a battle. Shows the award, unless the battle belongs to a story or an adventure.
    /// </summary>
    /// <param name="offer">The award. Its <c>isOpen</c> is set to false, so that the award isn't shown a second time.</param>
    public static void AfterSkip(EnterBattleData battle, Const.GiveAwardArgs offer)
    {
        offer.isOpen = false;
        var hasItems = offer.awardInfo.mAwardWrapper?.Award is { Items.Count: > 0 };
        OnBattleEnd(battle, hasItems && !battle.IsBioBattle ? () => AwardLine.Show(offer.awardInfo) : null);
        HidePages();
        if (!battle.IsBioBattle)
            return;
        var story = new BiographyInputData(Player.BattleBioHeroClass, Player.BattleBioHeroStep, battle.BattleType == EnterBattleType.BioHero);
        Pages.sendEvent(Const.UIEvents.EVENT_BIO_JUMP_OVER_BATTLE, new Const.BioInputData(story));
    }

    public static void HidePages()
    {
        Pages.hidePage(Const.Menu.PAGE_PVP_FORMATION_SETTING);
        Pages.hidePage(Const.Menu.PAGE_BIO_HERO_INFO_STORY);
    }

    /// <summary>
    /// Returns what the game does when the player comes back from the battle, for example open a page. Returns null if the game does nothing.
    /// </summary>
    /// <param name="before">The player's data from before the battle. If the battle belongs to a story, this data says which story to
    /// continue.</param>
    private static LastWorldUIInfo? ReturnOf(EnterBattleData battle, PlayerData before) => battle.BattleType switch
    {
        EnterBattleType.PvpAttack => new(Const.Menu.PAGE_PVP),
        EnterBattleType.CycleBattle => new(Const.Menu.PAGE_CYCLE_BATTLE_ROUND),
        EnterBattleType.BioHero or EnterBattleType.BioCountry => Call(() => GoOnWithStory(before)),
        EnterBattleType.NewAdv => Call(EndAdventure),
        EnterBattleType.LimitTimeBattle => Call(() => ShowActivity(battle)),
        _ => null,
    };

    private static LastWorldUIInfo Call(Action open) => new("", ExcuteCallback: open);

    /// <summary>Continues a story after one of its battles: opens the page of the story again.</summary>
    /// <param name="before">The player's data from before the battle. It says which story to continue. If the connection was lost during the battle,
    /// the current data is new and doesn't contain the story.</param>
    private static void GoOnWithStory(PlayerData before)
    {
        Player.IsBioHeroBattle = before.IsBioHeroBattle;
        Player.IsBioHero = before.IsBioHero;
        Player.BattleBioHeroClass = before.BattleBioHeroClass;
        Player.BattleBioHeroStep = before.BattleBioHeroStep;
        Player.BattleBioHeroStepNextAction = before.BattleBioHeroStepNextAction;
        if (before.IsBioHero)
            MenuHelper.ShowBioHeroInfo(before.BattleBioHeroClass, before.BattleBioHeroStep);
        else
            MenuHelper.ShowBioCountryChapter(before.BattleBioHeroClass, before.BattleBioHeroStep);
    }

    private static void ShowActivity(EnterBattleData battle)
    {
        if (ActivityOf(battle) is { } activity)
            Pages.showPage(Const.Menu.PAGE_LIMIT_EVENT_BATTLE, activity);
    }

    private static void OnBattleEnd(EnterBattleData battle, Action? showAward)
    {
        var id = (ulong)battle.BattleId;
        if (battle.BattleType is not (EnterBattleType.Pve or EnterBattleType.NewAdv))
            showAward?.Invoke();
        switch (battle.BattleType)
        {
            case EnterBattleType.Pve:
                EndQuest(id, showAward);
                break;
            case EnterBattleType.NewAdv:
                EndAdventure();
                IPlayerFigure.LeaveTheRoad();
                break;
            case EnterBattleType.BioHero or EnterBattleType.BioCountry:
                Player.BattleResult = true;
                break;
            case EnterBattleType.CycleBattle when Door.Exists(Const.Menu.PAGE_CYCLE_BATTLE_ROUND):
                Pages.showPage(Const.Menu.PAGE_CYCLE_BATTLE_ROUND);
                break;
            case EnterBattleType.HeroChallenge:
                if (Player.HeroChallengeData.HeroChallengeEvents.Values.FirstOrDefault(challenge => challenge.BattleId == id) is { } met)
                    Pages.showPage(Const.Menu.PAGE_WORLD_HERO_CHALLENGE_DIALOG, new MenuHelper.WorldHeroChallengeWrapper(met.Id));
                break;
            default:
                IPlayerFigure.Current?.GotoNearestCity();
                break;
        }
    }

    /// <summary>
    /// Claims the award of the adventure that the battle belonged to. If the game no longer knows which adventure this was, only tells the player
    /// that an award is waiting in the camp.
    /// </summary>
    private static void EndAdventure()
    {
        var adventures = Player.AdvDataNew;
        if (adventures.CurrentWareId == NoEvent || adventures.CurrentEventId == NoEvent)
        {
            adventures.TellOfAward();
            return;
        }

        if (adventures.getEvent(adventures.CurrentWareId, adventures.CurrentEventId) is { } fought)
            adventures.ReceiveAward(fought);
        adventures.CurrentWareId = adventures.CurrentEventId = NoEvent;
    }

    private static void EndQuest(ulong battleId, Action? showAward)
    {
        if (Player.Quest.FirstOrDefault(quest => (quest.QuestData?.Battle?.BattleId ?? quest.QuestData?.BattleTeam?.BattleId) == battleId) is { } won)
            won.Talk(QuestDialogType.EndSucc, GoHome);
        else
            GoHome();

        void GoHome()
        {
            showAward?.Invoke();
            IPlayerFigure.Current?.ReturnFromMonster();
        }
    }
}
