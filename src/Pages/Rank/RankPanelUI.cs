using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Rank;

/// <summary>The rankings of rulers. Requests the list of the selected tab and shows it on an inner page.</summary>
public sealed class RankPanelUI : PopupPage
{
    public Button CloseBtn;
    public UIButtonName LevelBtn;
    public UIButtonName ReputationBtn;
    public UIButtonName PvpRankBtn;
    public UIButtonName AchievementBtn;

    private readonly SubPages list = new();
    private RankType shown;
    private (RankType Type, UIButtonName Tab)[] tabs;

    protected override void _init_()
    {
        tabs =
        [
            (RankType.RANK_LEVEL, LevelBtn), (RankType.RANK_REPUTATION, ReputationBtn), (RankType.RANK_PVP, PvpRankBtn),
            (RankType.RANK_BATTLEACHIEVEMENT, AchievementBtn),
        ];
        foreach (var (type, tab) in tabs)
            Events.Of(tab).Click.Set(() => Choose(type));
        LeaveBy(CloseBtn.Node);
    }

    protected override void _prepare_()
    {
        shown = RankType.RANK_NULL;
        Mark();
    }

    /// <summary>
    /// Subscribes to the event that closes the page. This method is called when the page opens and after a reconnect. After a reconnect, it also
    /// requests the current ranking again, because the server's reply may have been lost.
    /// </summary>
    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_RANK_PANEL_CLOSE, Leave);
        if (shown != RankType.RANK_NULL)
            Fetch();
    }

    protected override void _showEnd() =>
        Choose(InitialData is RankType.RANK_REPUTATION or RankType.RANK_PVP ? (RankType)InitialData : RankType.RANK_LEVEL);

    protected override void _submit_() => list.Switch("");

    private void Choose(RankType type)
    {
        if (type == shown || (type == RankType.RANK_PVP && !Util.TryEnterFunc(FunctionType.ARENARANK)))
            return;
        shown = type;
        Mark();
        Fetch();
    }

    private void Fetch() => this.Ask(MessageId.ReqTopList, new ReqTopList { Type = RankLists.OnTheWire(shown) }, (TopListAck reply) =>
    {
        if (reply.Type == RankLists.OnTheWire(shown))
            list.Switch(Const.Menu.PAGE_RANKPANELLISTUI, reply);
    });

    private void Mark()
    {
        foreach (var (type, tab) in tabs)
            tab.SetSelectedState(type == shown);
    }
}
