using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>A resource point for which the forces fight.</summary>
public sealed class LocalForceResourceData
{
    private Countdown recovery;
    private Elapsed sinceDetail;

    public ForceResourceInfo Info { get; set; } = new();

    public ForceResourceDetailInfoAck? DetailInfo { get; set; }

    /// <summary>Id of the point's position in the world: the upper half of its own id.</summary>
    public uint WorldPostionId => (uint)(Info.Uid >> 32);

    public ResourceWorldPositionData? Place => ResourceWorldPositionTable.Instance.findById((int)WorldPostionId);

    public ResourceForceData? TemplateData => ResourceForceTable.Instance.findById((int)Info.Id);

    /// <summary>Seconds until resources are available again.</summary>
    public int CdTime
    {
        get => recovery.Left;
        set => recovery = Countdown.Of(value);
    }

    /// <summary>Seconds since the teams at the point were last updated. They have gathered resources since then.</summary>
    public int ExploitTime => sinceDetail.Seconds;

    /// <summary>Returns the data for calculating how much one of the player's teams has gathered here.</summary>
    public TeamExploitParamData WorkOf(ResourceDetailInfo team) =>
        new(false, (ResourceType)Info.Type, (int)Info.Id, (int)team.NumSoldier, (int)team.ResourceNum, (int)team.CollectionTime, ExploitTime);

    public void RestartExploitTime() => sinceDetail = Elapsed.FromNow();
}
