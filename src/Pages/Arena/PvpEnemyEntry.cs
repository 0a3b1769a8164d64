using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Arena;

/// <summary>The card of an opponent, with the painting of their leading hero.</summary>
public sealed class PvpEnemyEntry : Component
{
    private const int Attack = 0;

    public Label NameLabel;
    public Label RankLabel;
    public Label ScoreLabel;
    public Label LevelLabel;
    public HeroPainting Icon;
    public Image Ground;
    public Sprite Frame;
    public Button FightBtn;

    public RankInfo Info { get; private set; }

    public void InitData(RankInfo info)
    {
        Info = info;
        NameLabel.Text = Util.GetNickName(info.Troop.Username);
        RankLabel.Text = $"{Util._T("LOC_UI_PVP_RANK_NAME")} {info.Rank}";
        ScoreLabel.Text = $"{Util._T("LOC_UI_PVP_POWER_NAME")} {CalculatePower(info.Troop)}";
        LevelLabel.Text = Wording.Level((int)info.Level);
        var leader = Generals(info.Troop).Select(CardOf).FirstOrDefault();
        Icon.Node.Active = leader != null;
        if (leader == null)
            return;
        Icon.Show(leader.Class);
        Ground.Texture = HeroLook.Of(leader).Ground;
        Frame.SpriteName = HeroLook.Of(leader).Frame;
    }

    /// <summary>Attacks the opponent at once with the saved team, skipping the pages in between.</summary>
    public void OnClickStartButton()
    {
        var rival = Info;
        var attackers = Enumerable.Range(0, PlayerData.FormationMemberNumber).Select(static column => Player.PvpFormationSetting[Attack, column]);
        if (!BattleEntry.CheckTeam([.. attackers.OfType<LocalHeroData>()]))
            return;
        BattleEntry.Open(rival.Userid, Attack, ServerBattleType.Arena, _ =>
        {
            NameOpponent(rival.Troop);
            BattleEntry.StartBattle(rival.Userid, isContinuous: false);
        });
    }

    /// <summary>Sets the opponent's name and portrait for the battle.</summary>
    internal static void NameOpponent(TroopInfo troop)
    {
        Player.OpponentName = Util.GetNickName(troop.Username);
        Player.OpponentIcon = Generals(troop).Select(CardOf).FirstOrDefault()?.PaintID ?? 0;
    }

    /// <summary>Returns the heroes of a troop without its empty slots.</summary>
    internal static IEnumerable<BattleEnemy> Generals(TroopInfo troop) => troop.General.Where(static general => general.Heroid > 0);

    internal static int CalculatePower(TroopInfo troop) => Generals(troop).Sum(general => HeroPowerHelper.GetPowerFromBattleEnemy(troop, general));

    internal static HeroHeroData? CardOf(BattleEnemy general) => CardOf((int)general.Heroid);

    /// <summary>Returns a hero's card, which is a row in the table of heroes.</summary>
    /// <param name="id">Id of the card. If there is no card with this id, the id is used as the class id of a hero.</param>
    internal static HeroHeroData? CardOf(int id) => HeroHeroTable.Instance.findById(id) ?? HeroHeroTable.Instance.findByClass(id);

    protected override void OnWake()
    {
        FightBtn.Click.Set(OnStartBattle);
        Events.Of(Ground).Click.Set(OnStartBattle);
    }

    private void OnStartBattle()
    {
        if (Player.PvpTime > 0)
            MenuManager.Instance.showPage(PAGE_PVP_ENEMY_INFO, Info);
        else
            PvpUI.BuyAttempts();
    }
}
