using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>One resource point of the player's own, which teams exploit.</summary>
public sealed class LocalPlayerResourceData
{
    private Countdown end;
    private Elapsed sinceDetail;

    public LocalPlayerResourceData(ResourceInfo info) => TakeInfo(info);

    public ResourceInfo Info { get; private set; }

    /// <summary>The place in the world.</summary>
    public ResourcePlayerPositionData? Place => ResourcePlayerPositionTable.Instance.findById((int)Info.PosId);

    /// <summary>The teams at the point; null until they have been asked for.</summary>
    public ResourceDetailInfoAck? DetailInfo { get; private set; }

    /// <summary>Seconds until the point is gone.</summary>
    public int CdTime => end.Left;

    /// <summary>Whole seconds since the teams were told, in which they have gathered on.</summary>
    public int ExploitTime => sinceDetail.Seconds;

    /// <summary>What the load of one of the teams at the point is reckoned from.</summary>
    public TeamExploitParamData WorkOf(ResourceDetailInfo team)
    {
        var kinds = ResourcePlayerTable.Instance;
        var type = (ResourceType)Info.Type;
        var kind = kinds.find(row => row.Type == type && row.Star == Info.Star) ?? kinds.random();
        return new(true, type, kind.ID, (int)team.NumSoldier, (int)team.ResourceNum, (int)team.CollectionTime, ExploitTime);
    }

    public void TakeInfo(ResourceInfo info)
    {
        Info = info;
        end = Countdown.Of((int)info.LeftTime);
    }

    public void TakeDetail(ResourceDetailInfoAck detail)
    {
        DetailInfo = detail;
        sinceDetail = Elapsed.FromNow();
    }
}
