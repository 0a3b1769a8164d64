/*
 * Connects a TeamChoice, the conditions of a timed activity and the team panel to the buttons that
 * start, skip or leave a battle. _prepare_ builds the choice and the conditions from the battle
 * data; Follow then subscribes to changes that redraw the panel, whose OnShown callback rechecks
 * whether skipping is possible. Starting and skipping both pass through SubmitFormation, which
 * checks and saves the team before the battle request goes out. Leaving ends in CloseCurrentUI,
 * which reverts unsaved arena changes. For arena defence the start button just saves the team.
 */
using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.TutorialGuide;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Battle;

/// <summary>
/// The last page before a battle: the player chooses a team and starts the battle. A strong enough player can also skip the battle, which wins it
/// without a fight. The team that defends the player in the arena is chosen on this page too.
/// </summary>
public sealed class PvpFormationSettingUI : PopupPage
{
    /// <summary>X position of the start button when the skip button is shown beside it.</summary>
    private const float StartBesideSkip = 187;

    public Node ColliderObject;
    public Node CloseButton;
    public FormationTeamPanel Team;
    public Button StartButton;
    public Button EditorButton;
    public Button EmbattleBtn;
    public Node SkipNode;
    public Button SkipBtn;
    public Label SkipTips;
    public Node LimitTip;
    public Label LimitTipLabel;

    /// <summary>
    /// Shared with the panel, whose tabs change its Row, so saving and starting use the tab chosen
    /// last.
    /// </summary>
    private TeamChoice team;
    private TeamConditions conditions;

    /// <summary>Whether the player is skipping the battle. Becomes false again if the server refuses this.</summary>
    private bool isSkipping;

    private EnterBattleData Battle => (EnterBattleData)InitialData!;

    private EnterBattleType Kind => Battle.BattleType;

    /// <summary>Whether the arena opponent is ranked above the player. Such a battle can't be skipped.</summary>
    private bool IsOpponentAbove => Battle.IsPvpBattle && (Player.PvpRank == 0 || Battle.RankInfo is not { } opponent || opponent.Rank < Player.PvpRank);

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, "formation_setting_in");
        LeaveBy(CloseButton);
        Events.Of(ColliderObject).Click.Set(() => Leaving.ByBackground(Leave));
        StartButton.Click.Set(OnClickStartButton);
        SkipBtn.Click.Set(OnClickSkip);
        EditorButton.Click.Set(OnClickHero);
        Door.To(EmbattleBtn, PAGE_EMBATTLE, OnClickEmbattleBtn);
        Team.Init();
        // The panel raises this after each redraw, so the look of the skip button follows the
        // power of the team now shown.
        Team.OnShown = ShowMaySkip;
        foreach (var card in Team.HeroList)
            Events.Of(card).Click.Set(OnClickHero);
    }

    /// <summary>
    /// ShowTeam and WhyNotSkip read the team created here, so this must run before Follow shows
    /// anything.
    /// </summary>
    protected override void _prepare_()
    {
        team = new TeamChoice(Battle);
        conditions = new TeamConditions(Battle);
        // A flag left over from an earlier skip would make OnGiveAward treat an unrelated award as
        // the result of a skip.
        isSkipping = false;
        EmbattleBtn.Node.Active = Kind == EnterBattleType.PvpDefense;
        StartButton.Text = Util._T(Kind switch
        {
            EnterBattleType.PvpAttack => "LOC_UI_PVP_CHALLENGE",
            EnterBattleType.PvpDefense => "LOC_UI_ENEMY_INFO_SAVE_BUTTON",
            _ => "LOC_UI_ENEMY_INFO_BATTLE_BUTTON",
        });
        StartButton.Node.Find("Icon")!.Get<Sprite>()!.SpriteName = Kind == EnterBattleType.PvpDefense ? "Scroll" : "BattleCharge";
        var activity = Kind == EnterBattleType.LimitTimeBattle ? BattleSequel.ActivityOf(Battle) : null;
        LimitTip.Active = activity != null;
        // The tip's text key is the last part of the comma-separated content: "a,b,c" gives "c",
        // and content without a comma is used whole.
        LimitTipLabel.Text = Util._T(activity?.Content.Split(',')[^1] ?? "");
    }

    protected override void Follow(Following on)
    {
        on.Show(ShowSkip);
        on.Show(ShowTeam);
        // TeamChoice reads the player's grid anew each time, so showing the same object again is
        // enough to display changed heroes.
        on.Hear(Battle.IsPvpBattle ? Player.OnPvpFormationSettingChanged : Player.OnFormationSettingChanged, ShowTeam);
        on.Hear<Const.GiveAwardArgs>(Const.UIEvents.EVENT_ON_RECIVE_GIVE_AWARD, OnGiveAward);
    }

    protected override void _showEnd()
    {
        // The guide needs at least three hero entries in the panel.
        this.ShowGuide(DATA_PVP_FORMATION_SETTING_HEROLIST_BUTTON, Team.HeroList[1]);
        this.ShowGuide(DATA_PVP_FORMATION_SETTING_HEROLIST_BUTTON_2, Team.HeroList[2]);
        this.ShowGuide(DATA_PVP_FORMATION_SETTING_START_BUTTON, StartButton);
        this.TellGuide(EVENT_PVP_FORMATION_SETTING_SHOW_END);
    }

    /// <summary>
    /// Leaves the page. If the battle belongs to a hero's story, asks the player first. Does nothing if the player must fight this battle, or while
    /// the battle is being started or skipped.
    /// </summary>
    protected override void Leave()
    {
        if (!Battle.CannotClose && !LevelLoader.IsLoadingLevel && !MenuManager.Instance.isPageShowed(PAGE_WAITING))
            Leaving.Ask(Kind == EnterBattleType.BioHero, CloseCurrentUI);
    }

    /// <summary>
    /// Does nothing if Errand names neither a monster nor a war, or if there is no figure at the
    /// moment.
    /// </summary>
    private void WalkAway()
    {
        if (Leaving.Errand(Battle) == TargetType.TARGET_MONSTER)
            IPlayerFigure.Current?.ReturnFromMonster();
        else if (Leaving.Errand(Battle) == TargetType.TARGET_WORLD_WAR)
            IPlayerFigure.Current?.GotoNearestCity();
    }

    private void ShowTeam() => Team.Show(team);

    /// <summary>
    /// The button just looks disabled. OnClickSkip repeats the check and tells the player the
    /// reason.
    /// </summary>
    private void ShowMaySkip() => SkipBtn.LooksDisabled = WhyNotSkip() != null;

    private void ShowSkip()
    {
        // Timed activities and arena defence have no skip button. A border patrol has one while
        // BattleTeamId is 0.
        SkipNode.Active = Kind is not (EnterBattleType.LimitTimeBattle or EnterBattleType.PvpDefense) && !(Kind == EnterBattleType.BorderXuncha && Player.BattleTeamId != 0);
        SkipTips.Text = WhatSkipNeeds();
        StartButton.Node.LocalPosition = StartButton.Node.LocalPosition with { X = SkipNode.Active ? StartBesideSkip : 0 };
    }

    /// <summary>
    /// Tests the rank, then the level, in the same order as WhyNotSkip. From level 8 on, the needed
    /// power is shown even if the team already has it. For example, with a multiple of 2, enemies
    /// of power 1000 in the gauntlet need 1.3 * 2 * 1000 = 2600.
    /// </summary>
    private string WhatSkipNeeds()
    {
        if (IsOpponentAbove)
            return Util._T("LOC_UI_PVPFORMATIONSETTINGUI_NEED_BIG");
        return Strength.GetSkipLevelLimit()
            ? Util.Fill("LOC_UI_PVPFORMATIONSETTINGUI_NEED_MORE_TROOP_POWER", (int)Strength.NeededToSkip(Battle))
            : Util.Fill("LOC_UI_PVPFORMATIONSETTINGUI_OPEN_SKIP_FEATURE", Strength.VeteranLevel);
    }

    private void CloseCurrentUI()
    {
        if (Battle.IsBioBattle)
            Leaving.EndStory();
        // Leaving an arena attack keeps the new team if it can fight. This must come before
        // DropChanges: saving replaces the snapshot that DropChanges restores, so a saved team
        // survives, while an unfit one is reverted.
        if (Kind == EnterBattleType.PvpAttack)
            team.SubmitFormation();
        if (Battle.IsPvpBattle)
            team.DropChanges();
        // The figure has nothing to walk away from after an arena page, so only other battles pass
        // the callback.
        MenuManager.Instance.hidePage(PageName, Battle.IsPvpBattle ? null : _ => WalkAway());
    }

    /// <summary>Saves the team and returns whether it can fight. For arena battles, also closes the page.</summary>
    private bool SubmitFormation()
    {
        // An unfit team leaves the page open, so the player can correct it. Outside the arena the
        // page also stays open after saving, because the provisions check or the server's answer
        // may still follow.
        var isFit = team.SubmitFormation();
        if (isFit && Battle.IsPvpBattle)
            MenuManager.Instance.hidePage(PageName);
        return isFit;
    }

    private void OnClickHero()
    {
        var choice = new Const.SubBuildingEnterArgs(enter: true);
        // The enter flag is read after this call, so a guide listener that changes it on the
        // shared object affects how the troop page opens. For arena battles the flag has no
        // effect.
        this.TellGuide(EVENT_PVP_FORMATION_SETTING_CLICK_HERO_BUTTON, choice);
        MenuHelper.ShowTroopPage(team.PageType, team.Row, !Battle.IsPvpBattle && choice.enter, null, conditions.Sex, conditions.Forces);
    }

    private void OnClickEmbattleBtn()
    {
        // This button is shown for arena defence, so a successful save has already closed this
        // page when the next one opens.
        if (SubmitFormation())
            MenuManager.Instance.showPage(PAGE_EMBATTLE);
    }

    /// <summary>
    /// The reasons against starting are checked before the team is submitted, so a refused start
    /// saves nothing. Provisions are checked last, so a team stays saved even if they don't
    /// suffice.
    /// </summary>
    private void OnClickStartButton()
    {
        if (Kind == EnterBattleType.PvpDefense)
            SubmitFormation();
        else if (WhyNotStart() is { } reason)
            MenuHelper.ShowChatTooFastIndicator(reason);
        else if (SubmitFormation() && HasProvisions())
            Start(Battle);
    }

    private string? WhyNotStart() => Kind switch
    {
        EnterBattleType.LimitTimeBattle => conditions.GetIsConformCondition(team.Heroes),
        EnterBattleType.PvpAttack when Player.PvpTime < 1 => Util._T("LOC_UI_PVP_TIME_TIP"),
        _ => null,
    };

    /// <summary>Returns whether the player has enough provisions for the battle. If not, tells the player so and offers to close this page.</summary>
    private bool HasProvisions()
    {
        // Passes without a check for arena battles and for enemy teams that have no table row. A
        // cost equal to the provisions is enough: 10 of 10 passes.
        if (Battle.IsPvpBattle || EnemyTeamTable.Instance.findById(Player.BattleTeamId) is not { } enemy || enemy.ProvisionsCost <= Player.Provisions)
            return true;
        MenuHelper.Confirm(Util._T("LOC_ERROR_CODE_BATTLE_NOT_ENOUGH_PROVISIONS"), () =>
        {
            Leaving.EndStory();
            MenuManager.Instance.hidePage(PageName);
        });
        // The answer is false at once, without waiting for the dialog, so the battle doesn't start
        // whatever the player chooses.
        return false;
    }

    private void Start(EnterBattleData battle)
    {
        this.TellGuide(EVENT_PVP_FORMATION_SETTING_CLICK_START_BUTTON);
        // The server doesn't know battles with a negative id, so no request is sent. The enemy
        // list is cleared because BattlePlan would otherwise add its entries as opponents.
        if (battle.BattleId < 0)
        {
            Player.BattleEnemies.Clear();
            BattleEntry.StartBattle(battle.BattleId, battle.IsContinuousBattle);
            return;
        }

        var type = battle.BattleType switch
        {
            EnterBattleType.PvpAttack => ServerBattleType.Arena,
            EnterBattleType.LimitTimeBattle => ServerBattleType.BATTLE_TYPE_OF_LIMITBATTLE,
            _ => ServerBattleType.Ordinary,
        };
        // The battle starts in the callback, once the request is answered. The callback uses the
        // battle parameter instead of the page's data, because SubmitFormation has already closed
        // the page for arena battles.
        BattleEntry.Open(battle.BattleId, team.Row, type, _ =>
        {
            BattleSequel.Remember(battle);
            BattleEntry.StartBattle(battle.BattleId, battle.IsContinuousBattle);
        });
    }

    private void OnClickSkip()
    {
        if (WhyNotSkip() is { } reason)
        {
            Tip.Say(reason);
            return;
        }

        // Built before SubmitFormation, which closes the page for arena battles, so the battle
        // data is read while the page is still open.
        var report = new ReqBattleEnd { BattleId = (ulong)Battle.BattleId, Victory = true, Battletype = (uint)Kind, IsSkip = true };
        // The flag is set before the request goes out, so the award finds it set. An unfit team
        // leaves it false and sends nothing.
        if (isSkipping = SubmitFormation())
            MenuManager.Instance.Ask(MessageId.ReqBattleEnd, report, static () => Player.RefreshPvpInfo(), _ => isSkipping = false);
    }

    /// <summary>Closes the page when the award for a skipped battle arrives.</summary>
    private void OnGiveAward(Const.GiveAwardArgs offer)
    {
        if (isSkipping)
            BattleSequel.AfterSkip(Battle, offer);
    }

    /// <summary>
    /// Returns a text key, not translated text as WhyNotStart does; null means that the battle can
    /// be skipped.
    /// </summary>
    private string? WhyNotSkip()
    {
        if (IsOpponentAbove)
            return "LOC_UI_PVPFORMATIONSETTINGUI_NEED_BIG";
        if (!Strength.GetSkipLevelLimit())
            return "LOC_UI_PVPFORMATIONSETTINGUI_NEED_LEVEL10";
        // Equal power is enough: 2600 passes if 2600 is needed. If the multiple is missing from
        // the table, NeededToSkip works with infinity, and no team reaches it.
        return team.GetCurrentTeamPower() >= Strength.NeededToSkip(Battle) ? null : "LOC_UI_PVPFORMATIONSETTINGUI_POWER_NOT_WNOUGH";
    }
}
