using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Quests;

/// <summary>Presents a hero that the player has found in a search. The page is opened with the quest's id as its data.</summary>
public sealed class DiscoveryHeroPaintUI : PopupPage
{
    public Sprite HeroLegionType;
    public Label HeroNameLabel;
    public Image HeroPaint;
    public RadarChart RadarChart;
    public Node[] Stars;
    public Button InviteButton;

    private LocalQuestData? Quest => Player.GetQuestByUid(InitialData as long? ?? 0);

    protected override void _init_() => LeaveBy(InviteButton.Node);

    protected override void Follow(Following on)
    {
        if (Quest?.QuestData?.Discovery is not { } search || HeroHeroTable.Instance.findById((int)search.Hero) is not { } hero)
            return;
        HeroLegionType.SpriteName = Const.GetHeroTypeIconByClass(hero.Class);
        HeroNameLabel.Text = Util._T(search.Name);
        HeroPaint.Texture = ResourceManager.getHeroPaintByPaintId(HeroHeroClassTable.Instance.findById(hero.Class)?.PaintID ?? hero.PaintID);
        RadarChart.Show(new HeroAttributes(hero.Strength, hero.Leadership, hero.Wisdom, hero.Charm, hero.Luck));
        foreach (var (place, star) in Stars.Index())
            star.Active = place < hero.Star;
    }

    /// <summary>Closing the page always recruits the hero.</summary>
    protected override void Leave()
    {
        base.Leave();
        if (Quest is not { QuestData.Discovery: { } search } quest)
            return;
        MenuManager.Instance.Ask(done => NetHelper.reqDoQuest(quest.UID, null, done), () =>
        {
            // Mark the hero as presented, because this page has just shown them.
            if (Player.Heroes.FirstOrDefault(hero => hero.BaseHeroData.ID == search.Hero) is { } joined)
                Newcomers.Met(joined);
        });
        quest.Talk(QuestDialogType.Done, () =>
        {
            if (search.City == 0)
                IPlayerFigure.Current?.ReturnFromMonster();
            else
                Workplace.Of(quest.GetPlace())?.OpenDesk();
        });
    }
}
