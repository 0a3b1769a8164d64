/*
 * Builds heroes from Player.BattleEnemies and shows their icons, soldiers and total power, with
 * the first hero as the leader. The start button opens the choice of a team or, for a BorderXuncha
 * battle, asks the server for the fight and passes the reply on through OnTeamFights. The close
 * button and the background both end in Leave, which hides the page and then calls WalkAway.
 * InitialData must hold an EnterBattleData, since every step reads the battle from it.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>
/// Shows the enemy before the player chooses a team. If one of the player's patrols has met the enemy, there is no choice: the patrol's team fights.
/// </summary>
public sealed class BattleInfoUI : PopupPage
{
    public Node ColliderObject;
    public Node CloseButton;
    public Button StartButton;
    public Image HeroPaint;
    public Label EnemyName;
    public Label LeaderName;
    public Label LeaderLevel;
    public Label LeaderSolider;
    public Label PowerLabel;
    public Grid IconRow;
    public BattleInfoIcon[] Icons;
    public Node AdvTip;

    private EnterBattleData Battle => (EnterBattleData)InitialData!;

    /// <summary>Whether the enemy is another player's troop.</summary>
    private bool IsTroop => Battle.BattleType == EnterBattleType.BorderXuncha && Player.BattleTeamId != 0;

    protected override void _init_()
    {
        LeaveBy(CloseButton);
        StartButton.Click.Set(OnClickStartButton);
        Events.Of(ColliderObject).Click.Set(() => Leaving.ByBackground(Leave));
    }

    protected override void _prepare_()
    {
        CloseButton.Active = !Battle.CannotClose;
        AdvTip.Active = Battle.BattleType == EnterBattleType.NewAdv;
        // For a troop, Id is looked up as a card and then as a class. OfCard returns null if
        // neither exists, and OfType drops that entry, so the list can be shorter than
        // BattleEnemies.
        var heroes = Player.BattleEnemies.Select(enemy => IsTroop ? EnemyHeroes.OfCard(enemy, (int)enemy.Id) : EnemyHeroes.OfRecord(enemy))
            .OfType<LocalHeroData>().ToList();
        // HeroHp carries the health already lost, as OfCard shows by copying it to HeroLostHp. One
        // hero with a loss is enough to show the health bars on all icons.
        var isRoundMode = Player.BattleEnemies.Exists(static enemy => enemy.HeroHp > 0);
        for (var i = 0; i < Icons.Length; i++)
        {
            // With 5 icons and 3 heroes, the last 2 icons are hidden. Heroes beyond the number of
            // icons get no icon but still count in the soldiers and the power below.
            if (Icons[i].Node.Active = i < heroes.Count)
                Icons[i].Init(heroes[i], isRoundMode);
        }

        IconRow.Reposition();
        LeaderSolider.Text = $"{heroes.ShownSoldiers()}";
        // The factor for the kind of battle applies to the whole sum, and the fraction is cut off
        // only once, at the end.
        PowerLabel.Text = $"{(int)(Strength.FactorOf(Battle.BattleType) * heroes.Sum(static hero => hero.GetCurrentPower()))}";
        if (heroes is [var leader, ..])
            ShowLeader(leader);
    }

    protected override void _showEnd()
    {
        this.ShowGuide(DATA_BATTLE_INFO_UI_START_BUTTON, StartButton);
        this.TellGuide(EVENT_BATTLE_INFO_SHOW_END);
    }

    protected override void Leave()
    {
        // Hiding the close button isn't enough, because a click on the background also gets here.
        if (!Battle.CannotClose)
            Leaving.Ask(Player.IsBioHeroBattle, () => MenuManager.Instance.hidePage(PageName, _ => WalkAway()));
    }

    private void WalkAway()
    {
        if (Player.IsBioHeroBattle || Player.IsBioHero)
            Leaving.EndStory();
        if (Leaving.Errand(Battle) is TargetType.TARGET_MONSTER or TargetType.TARGET_WORLD_WAR)
            IPlayerFigure.Current?.GotoNearestCity();
    }

    private void ShowLeader(LocalHeroData leader)
    {
        LeaderName.Text = HeroTexts.Name(leader);
        LeaderLevel.Text = Wording.Level(leader.HeroLevel);
        // The name of a troop is shown as it stands, while the name from the team table is a text
        // key and has to be translated.
        EnemyName.Text = IsTroop ? Player.BattleName : Util._T(EnemyTeamTable.Instance.findById(Player.BattleTeamId)?.Name ?? "");
        HeroPaint.Texture = ResourceManager.getHeroPaintByPaintId(leader.BaseHeroData.PaintID);
    }

    private void OnClickStartButton()
    {
        var pages = MenuManager.Instance;
        this.TellGuide(EVENT_BATTLE_INFO_CLICK_START_BUTTON);
        pages.hidePage(PageName);
        // Only a BorderXuncha battle skips the choice of a team, because the patrol that met the
        // enemy is the one that fights.
        if (Battle.BattleType != EnterBattleType.BorderXuncha)
        {
            pages.showPage(PAGE_PVP_FORMATION_SETTING, Battle);
            return;
        }

        pages.hidePage(PAGE_CITY_OPERATION);
        // For this kind of battle, BattleId holds the position of the patrol's team. OnTeamFights
        // is raised with the position from the reply, not when the button is clicked.
        pages.Ask(
            MessageId.CSBorderTroopBattle,
            new CSBorderTroopBattle { TeamPos = (uint)Battle.BattleId },
            static (SCBorderTroopBattle reply) => Player.OnTeamFights.Raise((int)reply.TeamPos));
    }
}
