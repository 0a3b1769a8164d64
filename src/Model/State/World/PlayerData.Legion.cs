using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The clusters of teams.</content>
public sealed partial class PlayerData
{
    /// <summary>Comes after every list of clusters.</summary>
    public Notice OnLegionDetailChanged { get; } = new();

    public LocalLegionData LegionData { get; set; } = new();

    /// <summary>The first list of clusters has come.</summary>
    public bool ReqLegion { get; private set; }

    private void OnClusterDetailInfoAck(NetMessage message)
    {
        if (Util.BodyOf<ClusterDetailInfoAck>(message) is { } reply)
        {
            var legions = LegionData.LegionDetailInfos;
            legions.Clear();
            foreach (var info in reply.Clusters)
                legions[info.Uid] = info;
        }

        OnLegionDetailChanged.Raise();
        ReqLegion = true;
    }
}
