using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.World;

/// <content>The resource points that countries fight for, and the legions of invaders.</content>
public sealed partial class WorldData
{
    private readonly Dictionary<ulong, LocalForceResourceData> resources = [];
    private readonly Dictionary<ulong, BarbariansMonsterData> invaders = [];

    /// <summary>Comes after every message about the points, also a failed one.</summary>
    public Notice OnResourceChanged { get; } = new();

    /// <summary>Tells a point that has nothing left.</summary>
    public static Notice<ulong> OnResourceDepleted { get; } = new();

    /// <summary>Tells a point and the force that has just won it.</summary>
    public static Notice<ulong, int> OnResourceWon { get; } = new();

    /// <summary>Tells the points whose troops are known anew.</summary>
    public Notice<List<ulong>> OnResourceDetailChanged { get; } = new();

    /// <summary>Tells the points that a legion has left or stands at now.</summary>
    public Notice<List<ulong>> OnBarbariansMonsterChange { get; } = new();

    public IReadOnlyDictionary<ulong, LocalForceResourceData> Resources => resources;

    /// <summary>The first list of points has come.</summary>
    public bool ReqResource { get; set; }

    /// <summary>The map shows what the bands beside its roads guard.</summary>
    public bool ShowsAwardMarks { get; set; } = true;

    /// <summary>The legions by what triggered them.</summary>
    public IReadOnlyDictionary<ulong, BarbariansMonsterData> BarbariansMonsters => invaders;

    /// <summary>The same ids in the order in which they came: each keeps its place.</summary>
    public List<ulong> BarbariansMonstersIndex { get; } = [];

    public LocalForceResourceData? GetResourceByUid(ulong uid) => resources.GetValueOrDefault(uid);

    public ResourceForceData? GetForceResourceDataByResourceUid(ulong uid) => GetResourceByUid(uid)?.TemplateData;

    public BarbariansMonsterData? GetBarbariansMonsterByUid(ulong id) => invaders.GetValueOrDefault(id);

    /// <summary>The legion that can be met at a point now.</summary>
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

    /// <summary>A message may tell everything of a point, or only who holds it now.</summary>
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
