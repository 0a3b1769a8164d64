using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.World;

/// <content>The resource points and invaders on the world map.</content>
public sealed partial class WorldData
{
    private readonly Dictionary<ulong, LocalForceResourceData> resources = [];
    private readonly Dictionary<ulong, BarbariansMonsterData> invaders = [];

    /// <summary>Raised after every message about resource points, even if the message reports an error.</summary>
    public Notice OnResourceChanged { get; } = new();

    /// <summary>Raised when a resource point is empty. Handlers receive its id.</summary>
    public static Notice<ulong> OnResourceDepleted { get; } = new();

    /// <summary>Raised when a country has conquered a resource point. Handlers receive the ids of the point and the country.</summary>
    public static Notice<ulong, int> OnResourceWon { get; } = new();

    /// <summary>Raised when the server has sent the teams at some resource points. Handlers receive the ids of the points.</summary>
    public Notice<List<ulong>> OnResourceDetailChanged { get; } = new();

    /// <summary>Raised when invaders have appeared, changed or disappeared. Handlers receive the ids of the points where they are or were.</summary>
    public Notice<List<ulong>> OnBarbariansMonsterChange { get; } = new();

    public IReadOnlyDictionary<ulong, LocalForceResourceData> Resources => resources;

    /// <summary>Whether the server has sent the resource points.</summary>
    public bool ReqResource { get; set; }

    /// <summary>Whether the map shows which awards players get for defeating the monsters beside the roads.</summary>
    public bool ShowsAwardMarks { get; set; } = true;

    /// <summary>The groups of invaders. The key is the id of the group's invasion.</summary>
    public IReadOnlyDictionary<ulong, BarbariansMonsterData> BarbariansMonsters => invaders;

    /// <summary>The keys of <see cref="BarbariansMonsters"/> in a fixed order, so that pages can refer to a group of invaders by its index.</summary>
    public List<ulong> BarbariansMonstersIndex { get; } = [];

    public LocalForceResourceData? GetResourceByUid(ulong uid) => resources.GetValueOrDefault(uid);

    public ResourceForceData? GetForceResourceDataByResourceUid(ulong uid) => GetResourceByUid(uid)?.TemplateData;

    public BarbariansMonsterData? GetBarbariansMonsterByUid(ulong id) => invaders.GetValueOrDefault(id);

    /// <summary>Returns the invaders that players can attack at a point of the map now. Null if there are none.</summary>
    public BarbariansMonsterData? GetBarbariansMonsterByPoint(ulong point) =>
        invaders.Values.FirstOrDefault(legion => legion.PointPaths.ContainsKey(point) && legion.IsOnMap);

    public LegionInvasionPoint? GetBarbariansMonsterPoint(ulong point) =>
        invaders.Values.Select(legion => legion.PointPaths.GetValueOrDefault(point)).FirstOrDefault(static found => found != null);

    private void onForceResourceInfoAck(NetMessage message)
    {
        if (Util.BodyOf<ForceResourceInfoAck>(message) is { } reply)
        {
            foreach (var info in reply.ForceResources)
                TakeResource(info);
        }

        OnResourceChanged.Raise();
        ReqResource = true;
    }

    /// <summary>Updates a resource point. If the point was conquered, the message only contains its id and the new owner.</summary>
    private void TakeResource(ForceResourceInfo info)
    {
        if (info is { Change: 0, LeftResourceNum: 0 })
            OnResourceDepleted.Raise(info.Uid);
        if (GetResourceByUid(info.Uid) is not { } point)
        {
            resources.Add(info.Uid, point = new LocalForceResourceData());
        }
        else if (info.Change != 0)
        {
            if (info.Change != 1)
                return;
            point.Info.Force = info.Force;
            OnResourceWon.Raise(info.Uid, (int)info.Force);
            return;
        }

        point.Info = info.Clone();
        point.CdTime = (int)info.LeftRecoverTime;
    }

    private void onForceResourceDetailInfoAck(NetMessage message)
    {
        if (Util.BodyOf<ForceResourceDetailInfosAck>(message) is not { } reply)
            return;
        var changed = new List<ulong>();
        foreach (var detail in reply.Info)
        {
            if (GetResourceByUid(detail.Uid) is not { } point)
                continue;
            point.DetailInfo = detail;
            point.RestartExploitTime();
            changed.Add(detail.Uid);
        }

        OnResourceDetailChanged.Raise(changed);
    }

    private void onBarbariansMonsterInfoNtf(NetMessage message)
    {
        if (message.Error == ErrorCode.NoError)
            TakeInvaders(message.GetData<SCGetAllLegionInvasion>()!.Info);
    }

    private void onBarbariansMonsterUpdate(NetMessage message)
    {
        if (message.Error == ErrorCode.NoError && message.GetData<SCLegionInvasionUpdate>()?.Info is { } info)
            TakeInvaders([info]);
    }

    private void TakeInvaders(IEnumerable<LegionInvasionProgress> legions)
    {
        var points = new List<ulong>();
        foreach (var info in legions)
        {
            if (invaders.TryGetValue(info.TriggerId, out var legion))
            {
                points.AddRange(legion.PointPaths.Keys);
                legion.LegionInfo = info;
            }
            else
            {
                invaders.Add(info.TriggerId, legion = new BarbariansMonsterData(info));
                BarbariansMonstersIndex.Add(info.TriggerId);
            }

            points.AddRange(legion.PointPaths.Keys);
        }

        if (points.Count > 0)
            OnBarbariansMonsterChange.Raise([.. points.Distinct()]);
    }
}
