using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>A camp with several bands of an invading legion.</summary>
internal sealed class InvaderCamp
{
    public ulong Id { get; init; }

    public uint Road { get; init; }

    public float Share { get; init; }

    public List<LegionInfo> Bands { get; } = [];

    public SCGetLegionInvasion Show() =>
        new() { NpcLegion = { Bands }, NpcTeamNum = (uint)Bands.Count, NpcFightValue = (uint)Bands.Sum(band => band.FightValue) };
}
