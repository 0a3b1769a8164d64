using Hufu.LocalServer.Account;
using Hufu.LocalServer.Activities;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>A player's progress in the mini wars: the stars and victories at each level.</summary>
internal sealed class Campaign : RulerPart
{
    private readonly List<LittleWarPoint> points = [];

    /// <summary>
    /// Returns a level if the player can fight it now. Otherwise refuses the request: the player must have won all earlier levels, and can win each
    /// level only a limited number of times per day.
    /// </summary>
    public RaidPeripheryLevelData Open(uint chapter, uint point)
    {
        var levels = Player.Realm.Tables.Get<RaidPeripheryLevelTable>();
        var level = levels.findByCopyId(levels.findByIdACid((int)point, (int)chapter)?.CopyID ?? 0) ?? throw new Refusal(ErrorCode.WorldWarNoFound);
        var before = Player.Realm.Tables.Get<RaidPeripheryChapterTable>().filter(_ => true)
            .SelectMany(row => row.PointIDs.Select(id => (Chapter: row.ID, Point: id))).TakeWhile(place => place != (level.ChapterId, level.ID));
        Refusal.Unless(before.All(place => Find(place.Chapter, place.Point) != null), ErrorCode.InvalidOperation);
        Refusal.Unless((Find(level.ChapterId, level.ID)?.Dayfinishnum ?? 0) < level.DayMax, ErrorCode.NoTimes);
        return level;
    }

    /// <summary>Records a victory and gives its awards.</summary>
    /// <param name="stars">The stars earned in this victory, one bit for each. The player also keeps the stars from earlier victories.</param>
    public void Win(RaidPeripheryLevelData level, uint stars)
    {
        var point = Find(level.ChapterId, level.ID);
        var awards = point == null ? level.FirstAwards : level.Awards;
        if (point == null)
            points.Add(point = new LittleWarPoint { Id = Player.Realm.NextId(), Cid = (uint)level.ChapterId, Pid = (uint)level.ID });
        point.Star |= stars;
        point.Starnum = uint.PopCount(point.Star);
        point.Finishnum++;
        point.Dayfinishnum++;
        Player.Give(new Award { Items = { awards.SelectMany(id => Treasury.Reckon(Player, id).Items) } });
        Player.Did(GoalType.MINWAR_NUM);
    }

    [Answers(MessageId.CSLittleWarInfoReq)]
    private static LittleWarInfoAck List(Player player) => new() { Points = { player.Get<Campaign>().points } };

    [Answers(MessageId.CSLittleWarPointReq)]
    private static LittleWarPoint Show(Player player, LittleWarFight place) =>
        player.Get<Campaign>().Find((int)place.Cid, (int)place.Pid) ?? new LittleWarPoint { Cid = place.Cid, Pid = place.Pid };

    /// <summary>
    /// Gives an award that the player has earned by collecting enough stars in a chapter. The request contains the index of the award.
    /// </summary>
    [Answers(MessageId.CSLittleWarChapterAward)]
    private static LittleWarChapterAward Claim(Player player, LittleWarChapterAward request)
    {
        var chapter = player.Realm.Tables.Get<RaidPeripheryChapterTable>().findById((int)request.Cid) ?? throw new Refusal(ErrorCode.InvalidOperation);
        var target = Claims.Numbers(chapter.TargetAward.At(request.Idx));
        var stars = player.Get<Campaign>().points.Where(point => point.Cid == request.Cid).Sum(point => point.Starnum);
        Refusal.Unless(stars >= target[0], ErrorCode.InvalidOperation);
        player.GiveOnce(target[1], (uint)chapter.TargetAwardAttr, (int)request.Idx);
        return request;
    }

    /// <summary>Wins a level without a fight. The player must have earned all stars of the level.</summary>
    [Answers(MessageId.CSLittleWarClear)]
    private static LittleWarClear Sweep(Player player, LittleWarClear request)
    {
        var campaign = player.Get<Campaign>();
        var level = campaign.Open(request.Cid, request.Pid);
        Refusal.Unless(campaign.Find(level.ChapterId, level.ID)?.Starnum == Claims.Numbers(level.Conditions).Length, ErrorCode.InvalidOperation);
        campaign.Win(level, stars: 0);
        return request;
    }

    [Hears]
    private static void BeginDay(Player player, NewDay news) => player.Get<Campaign>().points.ForEach(point => point.Dayfinishnum = 0);

    private LittleWarPoint? Find(int chapter, int point) => points.Find(known => known.Cid == chapter && known.Pid == point);
}
