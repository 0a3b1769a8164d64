/*
 * Fills the popup for one level from the MiniWarLevel passed in InitialData, which the Level
 * property casts again on each read. _prepare_ writes the whole page from that level, and the same
 * win counters decide the prize and the look of the enter button. Enter then checks the remaining
 * wins, closes this page and hands the level's ids and counters to the team page, where the war is
 * started.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Wars;

/// <summary>The details of a mini war: its story, its enemies, the conditions for its stars, and the award for a victory.</summary>
public sealed class MiniWarDetailUI : PopupPage
{
    public Node ColliderObject;
    public Node CloseButton;
    public MiniWarCard Card;
    public Label Cry;
    public Label Story;
    public StarConditions Conditions;
    public Image[] Enemies;
    public Label PrizeTitle;
    public PrizeRow Prizes;
    public Label WinsLeft;
    public Button EnterButton;

    private MiniWarLevel Level => (MiniWarLevel)InitialData!;

    protected override void _init_()
    {
        LeaveBy(CloseButton, ColliderObject);
        EnterButton.Click.Set(Enter);
    }

    protected override void _prepare_()
    {
        var (row, record, _) = Level;
        Card.Show(Level);
        Cry.Text = Util._T(row.HeroText);
        Story.Text = Util._T(row.Content);
        Conditions.Show(row, record.Star);
        // Finishnum 0 means that the level hasn't been won, so title and prize both switch to the
        // first award. The two tests must stay the same, or the title would announce the wrong
        // prize.
        PrizeTitle.Text = Util._T(record.Finishnum == 0 ? "LOC_MINI_WAR_FIRST_PRIZE" : "LOC_MINI_WAR_PRIZE");
        Prizes.Show((record.Finishnum == 0 ? row.FirstAwards : row.Awards).FirstOrDefault());
        WinsLeft.Text = Util.Fill("LOC_MINI_WAR_WINS_LEFT", Level.WinsLeft, row.DayMax);
        EnterButton.LooksDisabled = Level.WinsLeft == 0;
        var enemies = MiniWorldWarMiniTable.Instance.getEnemyById(row.CopyID).ConvertAll(static id => EnemyEnemyTable.Instance.findById(id));
        foreach (var (place, head) in Enemies.Index())
        {
            // Places beyond the end of the list get null, which hides the whole frame through the
            // parent node: with two enemies, places 0 and 1 stay visible.
            var enemy = enemies.ElementAtOrDefault(place);
            head.Node.Parent!.Active = enemy != null;
            head.Texture = enemy == null ? null : ResourceManager.getHeroIconByPaintId(enemy.PaintID);
        }
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.DATA_MINI_WORLD_WAR_DETAIL_UI_ENTER_BTN, EnterButton);
        this.TellGuide(Guide.EVENT_MINI_WORLD_WAR_DETAIL_UI_SHOW_END);
    }

    private void Enter()
    {
        this.TellGuide(Guide.EVENT_CLICK_MINI_WORLD_WAR_DETAIL_UI_ENTER_BTN);
        // Checked here too, since EnterButton's handler stays set when the button looks disabled.
        if (Tip.Refuses(Level.WinsLeft > 0 ? null : "LOC_MINI_WAR_NO_WINS_LEFT"))
            return;
        var (row, record, _) = Level;
        Leave();
        MenuManager.Instance.showPage(
            Const.Menu.PAGE_MINI_WORLD_WAR_TEAM, new Const.MiniWorldWarBattleData(row.ChapterId, row.ID, (int)record.Finishnum, (int)record.Dayfinishnum, null, null));
    }
}
