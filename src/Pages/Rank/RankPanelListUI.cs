/*
 * Shows a ranking from the server's reply: the champion on top, a scrolling list, and the player's
 * own place. _prepare_ determines the ranking type and clears the old content, then Follow calls
 * Build, for the arena only after the player's own arena data has been refreshed. Build fills the
 * headings, the own place and the rows in that order. The player's total exploit may need a
 * request of its own, so this value can appear later than the rest.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Pages.Rank;

/// <summary>One ranking, with the player's own position below it. The page is opened with the server's reply as its data.</summary>
public sealed class RankPanelListUI : MenuPanel
{
    private const int LastPlace = 100;
    private const int LastArenaPlace = 5000;

    public RankChampion Champion;
    public UIBetterWrapContent RankWrapContent;
    public Label TitleLable1;
    public Label TitleLable4;
    public Label DownRankIndex;
    public Image DownIcon;
    public Label DownName;
    public Sprite DownSeal;
    public Label DownLable1;
    public Label DownLable2;
    public Label DownLable3;
    public Label DownLable4;
    public Node EmptyTip;

    private RankType type;

    /// <summary>
    /// The page needs a TopListAck as its data; _prepare_ already reads it.
    /// </summary>
    private TopListAck Reply => (TopListAck)InitialData!;

    protected override void _prepare_()
    {
        type = RankLists.OnTheBoard(Reply.Type);
        // Empties the page first, because the arena ranking isn't built until a reply arrives.
        RankWrapContent.Show(0);
        Champion.Node.Active = false;
        EmptyTip.Active = false;
    }

    protected override void Follow(Following on)
    {
        if (type != RankType.RANK_PVP)
        {
            Build();
            return;
        }

        // The arena ranking shows the power of the player's own defending team. Request this team first, and build the page when the reply arrives.
        on.Hear(Player.OnPvpInfoChanged, () =>
        {
            MenuHelper.HideWaiting();
            Build();
        });
        MenuHelper.ShowWaiting();
        // Also removes the waiting page if this page ends before the reply arrives.
        on.AtEnd(static () => MenuManager.Existing?.hidePage(Const.Menu.PAGE_WAITING));
        // Sent after the handler is registered, so that the reply can't be missed.
        Player.RefreshPvpInfo();
    }

    private void Build()
    {
        // Must come first, because the champion takes its caption from TitleLable4.
        ShowHead();
        ShowOwnPlace();
        // Drops null rows and rulers without a portrait, level or name, or with a force other than
        // 3, 5 or 6.
        var rows = Reply.TopData.Where(static row => row is { Force: 3 or 5 or 6, Icon: > 0, Level: > 0, Nick.Length: > 0 }).ToList();
        RankWrapContent.Show(rows, (RankListItem item, TopListData row) => item.InitRankData(row, type));
        EmptyTip.Active = rows.Count == 0;
        Champion.Node.Active = rows.Count > 0;
        if (rows.Count > 0)
            Champion.Show(rows[0], type, TitleLable4.Text);
    }

    private void ShowHead()
    {
        // The first column shows the level, except in the level ranking, where the last column
        // already has it.
        TitleLable1.Text = Util._T(type == RankType.RANK_LEVEL ? "LOC_UI_RANK_LIST_REPUTATION" : "LOC_UI_RANK_LIST_LEVEL");
        TitleLable4.Text = Util._T(type switch
        {
            RankType.RANK_LEVEL => "LOC_UI_RANK_LIST_LEVEL",
            RankType.RANK_REPUTATION => "LOC_UI_RANK_LIST_REPUTATION",
            RankType.RANK_BATTLEACHIEVEMENT => "LOC_UI_FONT_SANS_COMMON_EXPLOIT_TITLE",
            RankType.RANK_PVP => "LOC_UI_FONT_SANS_GENERALS_EXPLOIT",
            _ => "LOC_UI_RANK_LIST_DEFAULTNAME",
        });
    }

    private void ShowOwnPlace()
    {
        var last = type == RankType.RANK_PVP ? LastArenaPlace : LastPlace;
        // A place of 0 or beyond the limit counts as unranked. Place 150 is shown in the arena,
        // but not in the other rankings.
        DownRankIndex.Text = Reply.MyRanking > 0 && Reply.MyRanking <= last ? $"{Reply.MyRanking}" : Util._T("LOC_UI_RANK_LIST_NOTRANKLIST");
        DownIcon.Texture = ResourceManager.getPlayerIcon(Player.PlayerIcon);
        DownName.Text = Player.PlayerName;
        DownLable3.Text = RankListItem.TitleName((uint)Player.TitleId);
        DownSeal.SpriteName = ForceLook.Seal(Player.ForceId);
        DownLable2.Text = Util.sGetForceName((uint)Player.ForceId, withColor: false);
        DownLable1.Text = type == RankType.RANK_LEVEL ? $"{Player.Reputation}" : $"{Player.PlayerLevel}";
        // The exploit ranking starts with an empty value, which ShowOwnExploit fills in.
        DownLable4.Text = type switch
        {
            RankType.RANK_LEVEL => $"{Player.PlayerLevel}",
            RankType.RANK_REPUTATION => $"{Player.Reputation}",
            RankType.RANK_PVP => $"{Util.GetPlayerPower()}",
            _ => "",
        };
        if (type == RankType.RANK_BATTLEACHIEVEMENT)
            ShowOwnExploit();
    }

    private void ShowOwnExploit()
    {
        var attributes = Player.PlayerAttributeData;
        // Remembered so that a reply is ignored if Visit has changed by the time it arrives.
        var visit = Visit;
        if (attributes.HasUserAttr(USER_ATTR.CLI_FOREVER_TOTAL_EXPLOIT_KEY))
        {
            Show();
            return;
        }

        MenuHelper.ShowWaiting();
        attributes.Ask([USER_ATTR.CLI_FOREVER_TOTAL_EXPLOIT_KEY], () =>
        {
            MenuHelper.HideWaiting();
            if (visit == Visit)
                Show();
        });

        void Show() => DownLable4.Text = $"{attributes.GetUserAttrValue(USER_ATTR.CLI_FOREVER_TOTAL_EXPLOIT_KEY)}";
    }
}
