using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>
/// The page shown during the fight: the heroes' skills, and buttons for speed, camera and help. The game remembers the chosen speed, and whether
/// heroes cast their skills automatically.
/// </summary>
public sealed class BattleUIGame : BattleUIBase
{
    private const string SpeedKey = "Battle_Speed";
    private const int TopSpeed = 4;

    /// <summary>Contains the retreat button and the button that opens the route map. The grid closes the gap when one of them is hidden.</summary>
    public Grid Commands;
    public Button RouteButton;
    public Button RetreatButton;
    public Button ChangeCameraModeButton;
    public Button CounterButton;
    public BattleSwitch AutoSkillButton;
    public BattleSwitch HeroIconToggleButton;
    public BattleSwitch SpeedUpButton;

    /// <summary>Contains the switches for automatic skills and for speed. The grid closes the gap when one of them is hidden.</summary>
    public Grid Switches;

    public BattleSkip SkipButton;
    public BattleUISkillPanel2 SkillPanel;
    public BattleUIPlayerSkillPanel PlayerSkillPanel;
    public BattleUIForceInfo ForceInfo;
    public PictureBook CounterPanel;

    protected override string GuideName => PAGE_BATTLE_GAME_UI;

    /// <summary>The stage's battle reports, for example about defeated heroes. They are hidden together with this page.</summary>
    private Node ReportLines => Battle.Stage.Reports.Node;

    private static int Speed
    {
        get => Preferences.GetInt(SpeedKey, 1) is var speed and (2 or TopSpeed) ? speed : 1;
        set => Preferences.Set(SpeedKey, value);
    }

    public override void Show()
    {
        base.Show();
        ReportLines.Active = true;
        SetHeroIconToggle(Player.BattleShowHeroIcon);
        ShowBattleSpeed();
        ShowGuide(DATA_BATTLE_UI_GAME_HERO_SKILL_TEMP, SkillPanel.Heroes[0]);
        ShowGuide(DATA_BATTLE_UI_GAME_ROUTE_BTN, RouteButton);
        TellGuide(EVENT_BATTLE_GAME_UI_SHOW_END);
    }

    public override void Hide()
    {
        base.Hide();
        ReportLines.Active = false;
    }

    protected override void Init()
    {
        var plan = Battle.Plan;
        RouteButton.Click.Set(OnClickRouteButton);
        RetreatButton.Click.Set(Battle.OfferRetreat);
        ChangeCameraModeButton.Click.Set(() => Battle.Stage.Steering.switchMode());
        CounterButton.Click.Set(OnClickCounterButton);
        CounterPanel.Closed += () => Battle.CurrentState = GameState.GAME_STATE_GAME;
        Events.Of(AutoSkillButton).Click.Set(OnClickAutoSkill);
        Events.Of(HeroIconToggleButton).Click.Set(OnClickHeroIconToggle);
        Events.Of(SpeedUpButton).Click.Set(OnClickSpeedUpButton);
        SkipButton.Init(Battle);
        SkillPanel.Init(Fight.Legions.MyLegions, TellGuide);
        PlayerSkillPanel.Cast += CastUltimate;
        ForceInfo.Init(Battle);
        RetreatButton.Node.Active = !plan.IsTutorial;
        AutoSkillButton.Node.Active = RouteButton.Node.Active = !plan.IsAutoControl;
        Commands.Reposition();
        AutoSkillButton.IsLocked = !CanAutoSkill();
        Player.BattleAutoSkill &= CanAutoSkill();
        SetAutoSkill(plan.IsAutoControl || Player.BattleAutoSkill);
    }

    private static bool CanAutoSkill() => Player.PlayerLevel >= PlayerData.BATTLE_AUTO_SKILL_LIMIT_LEVEL;

    private void CastUltimate(int skill)
    {
        Battle.Stage.Ultimates.LoadSkill([skill]);
        Battle.Stage.Ultimates.CastSkill(skill);
    }

    private void OnClickRouteButton()
    {
        TellGuide(EVENT_BATTLE_GAME_UI_CLICK_ROUTE_BTN);
        Battle.Logic.FightToRoutes();
    }

    private void OnClickCounterButton()
    {
        CounterPanel.Open();
        Battle.CurrentState = GameState.GAME_STATE_PAUSE;
    }

    private void OnClickAutoSkill()
    {
        if (!CanAutoSkill())
        {
            Tip.Say("LOC_UI_LEVEL_LIMIT_TIP", PlayerData.BATTLE_AUTO_SKILL_LIMIT_LEVEL);
            return;
        }

        SetAutoSkill(Player.BattleAutoSkill = !SkillPanel.AutoSkillEnabled);
        ShowBattleSpeed();
        Player.SaveBattleConfigData();
    }

    private void SetAutoSkill(bool isOn)
    {
        SkillPanel.AutoSkillEnabled = isOn;
        if (isOn)
            AutoSkillButton.Show("BattleAutoSkill_Off", "LOC_UI_BATTLE_DISABLE_AUTO_SKILL");
        else
            AutoSkillButton.Show("BattleAutoSkill_On", "LOC_UI_BATTLE_ENABLE_AUTO_SKILL");
    }

    private void OnClickSpeedUpButton()
    {
        Speed = Speed == TopSpeed ? 1 : Speed * 2;
        ShowBattleSpeed();
    }

    /// <summary>Shows and applies the speed. The fight can only be sped up while the heroes cast their skills automatically.</summary>
    private void ShowBattleSpeed()
    {
        SpeedUpButton.Node.Active = SkillPanel.AutoSkillEnabled;
        Switches.Reposition();
        SpeedUpButton.Icon.SpriteName = $"BattleUI_Speed{Speed}";
        Battle.SetTimeScale(SkillPanel.AutoSkillEnabled ? Speed : 1);
    }

    private void OnClickHeroIconToggle()
    {
        SetHeroIconToggle(Player.BattleShowHeroIcon = !Player.BattleShowHeroIcon);
        Player.SaveBattleConfigData();
    }

    private void SetHeroIconToggle(bool isOn)
    {
        if (isOn)
            HeroIconToggleButton.Show("BattleHeadToggle_Off", "LOC_UI_DISABLE_HEAD_ICON");
        else
            HeroIconToggleButton.Show("BattleHeadToggle_On", "LOC_UI_ENABLE_HEAD_ICON");
        Battle.Stage.Legions.AreOn = isOn;
    }
}
