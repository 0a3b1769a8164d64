using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>One resource point that the countries fight for.</summary>
public sealed class LocalForceResourceData
{
    private Countdown recovery;
    private Elapsed sinceDetail;

    public ForceResourceInfo Info { get; set; } = new();

    public ForceResourceDetailInfoAck? DetailInfo { get; set; }

    /// <summary>The place in the world, the upper half of the point's id.</summary>
    public uint WorldPostionId => (uint)(Info.Uid >> 32);

    public ResourceWorldPositionData? Place => ResourceWorldPositionTable.Instance.findById((int)WorldPostionId);

    public ResourceForceData? TemplateData => ResourceForceTable.Instance.findById((int)Info.Id);

    /// <summary>Seconds until the point yields again.</summary>
    public int CdTime
    {
        get => recovery.Left;
        set => recovery = Countdown.Of(value);
    }

    /// <summary>Whole seconds since the troops were told, in which they have gathered on.</summary>
    public int ExploitTime => sinceDetail.Seconds;

    /// <summary>What the load of one of the player's teams at the point is reckoned from.</summary>
    public TeamExploitParamData WorkOf(ResourceDetailInfo team) =>
        new(false, (ResourceType)Info.Type, (int)Info.Id, (int)team.NumSoldier, (int)team.ResourceNum, (int)team.CollectionTime, ExploitTime);

    public void RestartExploitTime() => sinceDetail = Elapsed.FromNow();
}
