using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>A resource point that belongs to the player. The player's teams can gather resources there.</summary>
public sealed class LocalPlayerResourceData
{
    private Countdown end;
    private Elapsed sinceDetail;

    public LocalPlayerResourceData(ResourceInfo info) => TakeInfo(info);

    public ResourceInfo Info { get; private set; }

    /// <summary>The table row with the position of the resource point in the world.</summary>
    public ResourcePlayerPositionData? Place => ResourcePlayerPositionTable.Instance.findById((int)Info.PosId);

    /// <summary>The teams at this resource point. Null until the server has sent them.</summary>
    public ResourceDetailInfoAck? DetailInfo { get; private set; }

    /// <summary>Seconds until the resource point disappears.</summary>
    public int CdTime => end.Left;

    /// <summary>
    /// Seconds since the server last reported what the teams at this resource point have gathered. Used to calculate how much they have gathered
    /// since then.
    /// </summary>
    public int ExploitTime => sinceDetail.Seconds;

    /// <summary>Returns the data that is needed to calculate how much a team has gathered.</summary>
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
