using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>A resource point that forces can conquer. Teams of the force that owns the point can gather resources there.</summary>
public sealed class LocalForceResourceData
{
    private Countdown recovery;
    private Elapsed sinceDetail;

    public ForceResourceInfo Info { get; set; } = new();

    public ForceResourceDetailInfoAck? DetailInfo { get; set; }

    /// <summary>Id of the table row with the point's position. It is the upper half of the point's own id.</summary>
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
    /// Seconds since the server last sent the teams at this point. The amounts that the teams have gathered are calculated from this time.
    /// </summary>
    public int ExploitTime => sinceDetail.Seconds;

    /// <summary>Returns the input for <see cref="Core.Util.GetTeamExploitParam"/>, which calculates how much a team has gathered.</summary>
    public TeamExploitParamData WorkOf(ResourceDetailInfo team) =>
        new(false, (ResourceType)Info.Type, (int)Info.Id, (int)team.NumSoldier, (int)team.ResourceNum, (int)team.CollectionTime, ExploitTime);

    public void RestartExploitTime() => sinceDetail = Elapsed.FromNow();
}
