/*
 * Turns the troop in the page's RankInfo into local hero data and fills the icons, the power and
 * the leader's painting from it. The start button closes the page, stores the opponent's name and
 * portrait for the battle, and opens the formation settings for the attack.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Shareproto;

namespace Hufu.Pages.Arena;

/// <summary>Shows an opponent's defenders before the player decides to attack.</summary>
public sealed class PvpEnemyInfoUI : PopupPage
{
    public HeroPainting HeroPaint;
    public Image HeroGround;
    public Label EnemyName;
    public Label LeaderName;
    public Label LeaderLevel;
    public Label PowerLabel;
    public CommonHeroEntry[] Icons;
    public Button StartButton;
    public Node CloseButton;
    public Node ColliderObject;

    private RankInfo Info => (RankInfo)InitialData!;

    protected override void _init_()
    {
        LeaveBy(CloseButton, ColliderObject);
        StartButton.Click.Set(OnClickStartButton);
    }

    protected override void _prepare_()
    {
        var heroes = Heroes();
        for (var i = 0; i < Icons.Length; i++)
        {
            if (!(Icons[i].Node.Active = i < heroes.Count))
                continue;
            Icons[i].InitHero(heroes[i]);
            Icons[i].NameLabel!.Text = HeroTexts.Promoted(heroes[i]);
        }

        EnemyName.Text = Util.GetNickName(Info.Troop.Username);
        // Counted from the troop itself, so heroes that have no card or no icon here still add to
        // it.
        PowerLabel.Text = $"{PvpEnemyEntry.CalculatePower(Info.Troop)}";
        // The first hero in the list is the leader. An empty list has none, so the texts that
        // don't need one are set earlier.
        if (heroes is not [var leader, ..])
            return;
        LeaderName.Text = HeroTexts.Promoted(leader);
        LeaderLevel.Text = Wording.Level(leader.HeroLevel);
        HeroGround.Texture = HeroLook.Of(leader.BaseHeroData).Ground;
        HeroPaint.Show(leader.BaseHeroData.Class);
    }

    /// <summary>
    /// Keeps the troop's order but drops heroes without a card, so the list can be shorter than the
    /// troop.
    /// </summary>
    private List<LocalHeroData> Heroes() =>
    [
        .. from general in PvpEnemyEntry.Generals(Info.Troop)
        let card = PvpEnemyEntry.CardOf(general)
        where card != null
        select new LocalHeroData { BaseHeroData = card, HeroLevel = (int)general.Level, HeroStarLevel = (int)general.Promotion },
    ];

    private void OnClickStartButton()
    {
        Leave();
        PvpEnemyEntry.NameOpponent(Info.Troop);
        MenuHelper.ShowPvpFormationSettings(Info.Userid, EnterBattleType.PvpAttack, rankInfo: Info);
    }
}
