using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>A resource point that countries can conquer. Teams of the country that owns the point can gather resources there.</summary>
public sealed class LocalForceResourceData
{
    private Countdown recovery;
    private Elapsed sinceDetail;

    public ForceResourceInfo Info { get; set; } = new();

    public ForceResourceDetailInfoAck? DetailInfo { get; set; }

    /// <summary>
    /// Id of the row in <see cref="ResourceWorldPositionTable"/> that contains the position of the resource point. This id is stored in the upper 32
    /// bits of <c>Info.Uid</c>.
    /// </summary>
    public uint WorldPostionId => (uint)(Info.Uid >> 32);

    public ResourceWorldPositionData? Place => ResourceWorldPositionTable.Instance.findById((int)WorldPostionId);

    public ResourceForceData? TemplateData => ResourceForceTable.Instance.findById((int)Info.Id);

    /// <summary>Seconds until an empty point has resources again.</summary>
    public int CdTime
    {
        get => recovery.Left;
        set => recovery = Countdown.Of(value);
    }

    /// <summary>
    /// Seconds since the server's last message about the teams at this resource point. Used to calculate how much the teams have gathered since then.
    /// </summary>
    public int ExploitTime => sinceDetail.Seconds;

    /// <summary>Returns the input for <see cref="Core.Util.GetTeamExploitParam"/>, which calculates how much a team has gathered.</summary>
    public TeamExploitParamData WorkOf(ResourceDetailInfo team) =>
        new(false, (ResourceType)Info.Type, (int)Info.Id, (int)team.NumSoldier, (int)team.ResourceNum, (int)team.CollectionTime, ExploitTime);

    public void RestartExploitTime() => sinceDetail = Elapsed.FromNow();
}
