/*
 * Lists the history kept in Guild.LegionGuildInfo, and adds news that arrives while the page is
 * open. The main guild tab reads the same list for its ticker, so an entry added here is visible
 * there too.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>The latest events in the guild, newest first.</summary>
public sealed class GuildNews : GuildPage
{
    public Node ColliderBg;
    public Button CloseBtn;
    public UIBetterWrapContent PropWrapContent;
    public Node Nothing;

    protected override void _init_() => LeaveBy(ColliderBg, CloseBtn.Node);

    protected override void _prepare_() => Refresh();

    protected override void Follow(Following on) => on.Hear(Player.OnGuildHistoryAction, news =>
    {
        // Contributions aren't added to the list, nor are messages whose parameters can't be
        // turned into text yet.
        if ((GuildHistoryType)news.Type == GuildHistoryType.EnumGuildHistoryTypeContribute || !Util.CheckGuildMsgReady(news.Type, news.Param))
            return;
        // Inserting at the front keeps the newest first; the rows are drawn in list order.
        Guild.LegionGuildInfo.historyList.Insert(0, news);
        Refresh();
    });

    private void Refresh()
    {
        var news = Guild.LegionGuildInfo.historyList;
        Nothing.Active = news.Count == 0;
        PropWrapContent.Show(news, static (GuildNewItem row, GuildHistoryInfo line) =>
        {
            row.Text.Text = Util.GetMsgToHistoryList(line);
            row.DateLabel.Text = Wording.Date(line.TimeStamp);
            row.TimeLabel.Text = Util.GetTime(line.TimeStamp);
        });
    }
}
