using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;
using Adventure = Hufu.Game.State.AdvantureDataNew.EventData;

namespace Hufu.Pages.Adventures;

/// <summary>Shows an adventure that a hero offers to the player. The page's argument is a text in the form "place id;event id".</summary>
public sealed class AdvHeroUI : BriefingPage
{
    public Button LaterButton;

    protected override void _init_()
    {
        base._init_();
        LeaveBy(LaterButton.Node);
    }

    protected override void _prepare_()
    {
        if (InitialData is not Const.RefreshActivityButtonEvent told || Util.GetListData(told.PageName) is not [var ware, var id]
            || Adventures.getEvent(ware, id) is not { } adventure || NewAdvWareHouseTable.Instance.findById(ware) is not { } hero)
        {
            return;
        }

        UpdateUI(adventure);
        Util.SetHeroTexture(HeroPaint, hero.Producter);
        HeroName.Text = Util._T(hero.Name);
    }

    protected override void Accept(Adventure adventure) => Adventures.applyEvent(adventure.WareId, adventure.EventId);
}
