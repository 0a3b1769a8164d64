using Cacheproto;
using Hufu.Engine;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Wars;

/// <summary>
/// The ranking of a war, with attackers and defenders side by side. The page's data is either the war's id or a <see cref="SCGetWorldWarDetailLog"/>.
/// If the data is an id, the page requests the ranking from the server. A <see cref="SCGetWorldWarDetailLog"/> already contains the ranking.
/// </summary>
public sealed class WorldWarRankUI : PopupPage
{
    public Node ColliderObject;
    public Node CloseButton;
    public UIBetterWrapContent RankWrapContent;
    public WorldWarRankEntry LeftSelfEntry;

    public Action? OnEnterWorldWarRank { get; set; }

    protected override void _init_() => LeaveBy(CloseButton, ColliderObject);

    protected override void _prepare_()
    {
        LeftSelfEntry.Node.Active = false;
        RankWrapContent.Show(0);
        if (InitialData is SCGetWorldWarDetailLog log)
        {
            Show(new WorldWarTopListAck
            {
                TolList = { log.Warinfo?.Tolexploit1.Select(Line) ?? [] },
                TolList2 = { log.Warinfo?.Tolexploit2.Select(Line) ?? [] },
                TolRank = log.Rank,
                TolScore = log.Score,
                TolExploit = log.Exploit,
                Kill = log.Kill,
                Death = log.Death,
            });
            return;
        }

        this.Ask<WorldWarTopListAck>(MessageId.ReqWorldWarTopList, new ReqWorldWarTopList { Id = (ulong)InitialData!, Userid = (uint)Player.PlayerId }, Show);
    }

    protected override void _showEnd() => OnEnterWorldWarRank?.Invoke();

    private static WorldWarUserInfo Line(UserExploit one) => new() { UserId = one.Userid, Name = one.Name, Score = one.Score, Kill = one.Kill, Death = one.Death };

    private void Show(WorldWarTopListAck ranking)
    {
        LeftSelfEntry.initSelf(ranking);
        RankWrapContent.Show([.. Enumerable.Range(0, Math.Max(ranking.TolList.Count, ranking.TolList2.Count))], (WorldWarRankItem row, int place) =>
        {
            row.Item1.InitRankData(place, ranking.TolList.ElementAtOrDefault(place));
            row.Item2.InitRankData(place, ranking.TolList2.ElementAtOrDefault(place));
        });
    }
}
