using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The resource points that belong to the player. The server always sends the complete list. Points that are missing from a new list are
/// removed.</content>
public sealed partial class PlayerData
{
    private readonly Dictionary<ulong, LocalPlayerResourceData> resources = [];
    private readonly HashSet<int> ignoredTargets = [];

    /// <summary>Raised after every message with the list of resource points.</summary>
    public Notice OnResourceChanged { get; } = new();

    /// <summary>
    /// Raised when the server has sent data about the teams at one or more resource points. Handlers receive the ids of the points.
    /// </summary>
    public Notice<List<ulong>> OnResourceDetailChanged { get; } = new();

    public IReadOnlyDictionary<ulong, LocalPlayerResourceData> Resources => OnResourceChanged.Of(resources);

    /// <summary>Whether the server has sent the list of resource points.</summary>
    public bool ReqResource { get; private set; }

    public LocalPlayerResourceData? GetResourceByUid(ulong uid) => OnResourceChanged.Of(resources).GetValueOrDefault(uid);

    public void ignoreTarget(int target) => ignoredTargets.Add(target);

    public void clearIgnoredTargets() => ignoredTargets.Clear();

    public bool isTargetIgnore(int target) => ignoredTargets.Contains(target);

    private void OnResourceInfoAck(NetMessage message)
    {
        if (Util.BodyOf<ResourceInfoAck>(message) is { } reply)
        {
            var listed = reply.Info;
            foreach (var info in listed)
            {
                if (GetResourceByUid(info.Uid) is { } known)
                    known.TakeInfo(info);
                else
                    resources.Add(info.Uid, new LocalPlayerResourceData(info));
            }

            var uids = listed.Select(static info => info.Uid).ToHashSet();
            foreach (var uid in resources.Keys.Where(uid => !uids.Contains(uid)).ToList())
                resources.Remove(uid);
        }

        OnResourceChanged.Raise();
        ReqResource = true;
    }

    private void OnResourceDetailInfoAck(NetMessage message)
    {
        if (Util.BodyOf<ResourceDetailInfosAck>(message) is not { } reply)
            return;
        var changed = new List<ulong>();
        foreach (var detail in reply.Info)
        {
            if (GetResourceByUid(detail.Uid) is not { } point)
                continue;
            point.TakeDetail(detail);
            changed.Add(detail.Uid);
        }

        OnResourceDetailChanged.Raise(changed);
    }
}
