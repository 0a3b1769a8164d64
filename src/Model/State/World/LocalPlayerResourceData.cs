using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>A resource point of the player, where teams can gather.</summary>
public sealed class LocalPlayerResourceData
{
    private Countdown end;
    private Elapsed sinceDetail;

    public LocalPlayerResourceData(ResourceInfo info) => TakeInfo(info);

    public ResourceInfo Info { get; private set; }

    /// <summary>The point's position in the world.</summary>
    public ResourcePlayerPositionData? Place => ResourcePlayerPositionTable.Instance.findById((int)Info.PosId);

    /// <summary>The teams at the point. Null until they have been requested.</summary>
    public ResourceDetailInfoAck? DetailInfo { get; private set; }

    /// <summary>Seconds until the point disappears.</summary>
    public int CdTime => end.Left;

    /// <summary>Seconds since the teams at the point were last updated. They have gathered resources since then.</summary>
    public int ExploitTime => sinceDetail.Seconds;

    /// <summary>Returns the data for calculating how much a team has gathered here.</summary>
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
