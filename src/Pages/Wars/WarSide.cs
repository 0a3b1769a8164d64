using Cacheproto;
using Hufu.Game.Sieges;
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;
using Holder = Hufu.Game.Sieges.WorldWarSceneForceType;

namespace Hufu.Pages.Wars;

/// <summary>
/// Numbers about one side of a war, such as its players, teams and soldiers. To create it, call <see cref="Waiting"/> before the war, <see
/// cref="Fighting"/> during the war, and <see cref="Ended"/> after the war.
/// </summary>
public sealed record WarSide(bool IsAttacker, int Force, int City)
{
    private const int AttackerBarrack = 285;
    private const int AttackerBarn = 185;
    private const int DefenderBarrack = 392;
    private const int DefenderBarn = 295;

    /// <summary>Ids of the effects by which a city increases the health of its country's buildings in a siege.</summary>
    private static readonly int[] sturdiness = [17, 21];

    public long Provisions { get; init; }

    public long Soldiers { get; init; }

    /// <summary>Number of players in the siege. Before the siege begins, this value and <see cref="Teams"/> are 0.</summary>
    public uint Players { get; init; }

    public uint Teams { get; init; }

    /// <summary>Health of the base; null if it is undamaged.</summary>
    public uint? Base { get; init; }

    /// <summary>Health of the left, right and middle tower. If an entry is missing, that tower is undamaged.</summary>
    public IReadOnlyList<uint> Towers { get; init; } = [];

    /// <summary>The number of soldiers in the barracks, and whether the enemy has captured the barracks. Null if unknown.</summary>
    public Store? Barrack { get; init; }

    public Store? Barn { get; init; }

    /// <summary>Null if the war isn't over yet, or if it ended in a draw.</summary>
    public bool? HasWon { get; init; }

    /// <summary>Returns one side of a war that hasn't begun yet, with the soldiers and provisions that it will have at the start.</summary>
    public static WarSide Waiting(LocalWorldWarData war, bool isAttacker)
    {
        var side = Of(war, isAttacker);
        var city = WorldData.Instance.GetCity(side.City, ignoreTime: true, isReq: true);
        var stores = CityStores.Of(city);
        return side with
        {
            Provisions = isAttacker ? stores.NeedProvisionsMax : Math.Max(stores.BaseProvisions, city?.Provisions ?? 0),
            Soldiers = isAttacker ? stores.NeedSoldiersMax : Math.Max(stores.BaseSoldiers, city?.Reserve ?? 0),
            Barrack = new Store(stores.Camp, IsTaken: false),
            Barn = new Store(stores.Barn, IsTaken: false),
        };
    }

    /// <summary>
    /// Returns one side of a war during the siege. If the player hasn't entered the siege, the current stocks of barn and barracks are unknown. The
    /// result then contains the stocks from the start of the siege.
    /// </summary>
    public static WarSide Fighting(LocalWorldWarData war, WorldWarInfoAck now, bool isAttacker)
    {
        var field = WorldData.Instance.WorldWarScene;
        var start = Waiting(war, isAttacker);
        var health = isAttacker ? now.Force1BaseHealth : now.Force2BaseHealth;
        return Of(war, isAttacker) with
        {
            Provisions = isAttacker ? now.Force1Provisions : now.Force2Provisions,
            Soldiers = isAttacker ? now.Force1Soldiers : now.Force2Soldiers,
            Players = isAttacker ? now.Force1UserNumber : now.Force2UserNumber,
            Teams = isAttacker ? now.Force1AgentNumber : now.Force2AgentNumber,
            Base = health > 0 ? health : null,
            Towers = isAttacker ? now.Force1TowerHealth : now.Force2TowerHealth,
            Barrack = Seen(isAttacker ? AttackerBarrack : DefenderBarrack) ?? start.Barrack,
            Barn = Seen(isAttacker ? AttackerBarn : DefenderBarn) ?? start.Barn,
        };

        Store? Seen(int block)
        {
            if (field.LastWarId != war.UID || field.GetBuildingState(block) is not { } state)
                return null;
            return new Store(state.CurrentStorage, state.Occupied == (isAttacker ? Holder.FORCE_2 : Holder.FORCE_1));
        }
    }

    public static WarSide Ended(WarInfo log, bool isAttacker)
    {
        var scene = log.Scene;
        var own = isAttacker ? 1 : 2;
        var other = isAttacker ? 2 : 1;
        var force = isAttacker ? scene.Force1 : scene.Force2;
        var city = isAttacker ? log.City1 : log.City2;
        return new WarSide(isAttacker, (int)force, (int)city)
        {
            Provisions = isAttacker ? scene.Force1Provisions : scene.Force2Provisions,
            Soldiers = isAttacker ? scene.Force1Soldiers : scene.Force2Soldiers,
            Players = isAttacker ? scene.Force1Usernum : scene.Force2Usernum,
            Teams = isAttacker ? scene.Force1Agentnum : scene.Force2Agentnum,
            Base = Healths(Kind.BASE).LastOrDefault(),
            Towers = [.. Healths(Kind.TOWER), 0, 0, 0],
            Barrack = Left(isAttacker ? AttackerBarrack : DefenderBarrack),
            Barn = Left(isAttacker ? AttackerBarn : DefenderBarn),
            HasWon = scene.Resulttype == (uint)WorldWarResult.Draw ? null : (scene.Resulttype == (uint)WorldWarResult.Force1Win) == isAttacker,
        };

        IEnumerable<uint> Healths(Kind kind) => scene.Building.Where(one => one.Buildingtype == (uint)kind && one.Forcetype == own).Select(static one => one.Health);

        Store? Left(int block) => scene.Building.FirstOrDefault(one => one.Blockid == block) is { } found ? new Store(found.Health, found.Forcetype == other) : null;
    }

    /// <summary>Returns this side's barracks and barn in the format of the server's war log.</summary>
    public IEnumerable<WorldWarSceneBuilding> Stores()
    {
        var own = IsAttacker ? 1u : 2u;
        var other = IsAttacker ? 2u : 1u;
        if (Barrack is { } barrack)
            yield return Line(IsAttacker ? AttackerBarrack : DefenderBarrack, Kind.BARRACK, barrack);
        if (Barn is { } barn)
            yield return Line(IsAttacker ? AttackerBarn : DefenderBarn, Kind.BARN, barn);

        WorldWarSceneBuilding Line(int block, Kind kind, Store store) =>
            new() { Blockid = (uint)block, Buildingtype = (uint)kind, Forcetype = store.IsTaken ? other : own, Health = (uint)store.Stock };
    }

    /// <summary>Returns the health of an undamaged building of this side.</summary>
    public int FullHealth(Kind kind)
    {
        var percent = 0f;
        var addition = 0;
        foreach (var effect in sturdiness)
        {
            EffectData.Instance.GetCityBuffValueById(Force, effect, out var share, out var amount);
            percent += share;
            addition += amount;
        }

        return (int)MathF.Ceiling((percent + 1) * ((WorldWarBuildingTable.Instance.find(row => row.BuildingType == kind)?.Health ?? 0) + addition));
    }

    private static WarSide Of(LocalWorldWarData war, bool isAttacker) => isAttacker
        ? new(isAttacker, war.Force1, war.City1)
        : new(isAttacker, war.Force2, war.City2);

    public readonly record struct Store(long Stock, bool IsTaken);
}
