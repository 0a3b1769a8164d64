using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>The bands of an invading legion that lie at one place.</summary>
internal sealed class InvaderCamp
{
    public ulong Id { get; init; }

    public uint Road { get; init; }

    public float Share { get; init; }

    public List<LegionInfo> Bands { get; } = [];

    public SCGetLegionInvasion Show() =>
        new() { NpcLegion = { Bands }, NpcTeamNum = (uint)Bands.Count, NpcFightValue = (uint)Bands.Sum(band => band.FightValue) };
}
