using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>Clusters, which are groups of teams that march together.</content>
public sealed partial class PlayerData
{
    /// <summary>Raised whenever the server has sent the list of clusters (groups of teams that march together).</summary>
    public Notice OnLegionDetailChanged { get; } = new();

    public LocalLegionData LegionData { get; set; } = new();

    /// <summary>Whether the server has sent the list of clusters (groups of teams that march together).</summary>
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
