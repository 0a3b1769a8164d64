using NetMsg;

namespace Hufu.Game.State;

/// <summary>The clusters of teams that the player can see.</summary>
public sealed class LocalLegionData
{
    public Dictionary<ulong, ClusterDetailInfo> LegionDetailInfos { get; } = [];

    /// <summary>The cluster that the player has formed.</summary>
    public ClusterDetailInfo? MyLegionInfo =>
        LegionDetailInfos.Values.FirstOrDefault(static info => info.Creater?.CreaterId == Player.PlayerId);

    public ClusterDetailInfo? GetLegionDetailInfoByUid(ulong uid) => LegionDetailInfos.GetValueOrDefault(uid);
}
