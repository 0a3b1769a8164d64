using NetMsg;

namespace Hufu.Game.State;

/// <summary>
/// The legions that the player can see. A legion is a group of teams that march together. The teams can belong to different players.
/// </summary>
public sealed class LocalLegionData
{
    public Dictionary<ulong, ClusterDetailInfo> LegionDetailInfos { get; } = [];

    /// <summary>The legion that the player has created. Null if there is none. The server's messages call a legion a cluster.</summary>
    public ClusterDetailInfo? MyLegionInfo =>
        LegionDetailInfos.Values.FirstOrDefault(static info => info.Creater?.CreaterId == Player.PlayerId);

    public ClusterDetailInfo? GetLegionDetailInfoByUid(ulong uid) => LegionDetailInfos.GetValueOrDefault(uid);
}
