using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Shareproto;

namespace Hufu.Game.World;

/// <content>The figures of teams that have arrived at their target and wait, attack it, or fight at a border.</content>
public sealed partial class WorldWarTeamManager
{
    private const float DistanceFromCity = 62;
    private const float DistanceFromOtherTargets = 30;
    private const float BattleSeconds = 4;

    private readonly Dictionary<int, Stay> stayTeams = [];
    private readonly Dictionary<int, Node> battleTeams = [];

    /// <summary>Ids of the cities that the player's teams are attacking, by team number.</summary>
    private readonly Dictionary<int, int> borderFightTeams = [];

    /// <summary>Shows a team at its target, or removes its figure if the team isn't there.</summary>
    /// <param name="position">Number of the team.</param>
    public void UpdateStayTeam(int position)
    {
        if (battleTeams.ContainsKey(position)
            || Player.getTeamMoveData(position) is not { IsOut: true, IsArrive: true, PathData.Path: { RunTarget: not RunTargetType.RunToWorldWar } path })
        {
            ClearStayTeam(position);
            return;
        }

        var errand = new Errand(path.RunTarget, path.TargetID, IsAttack(path));
        if (stayTeams.GetValueOrDefault(position)?.Errand == errand)
            return;
        ClearStayTeam(position);
        var model = errand.IsAttack ? "Character/WorldWarTeam6" : "Character/WorldWarTeam7";
        stayTeams[position] = new Stay(errand, PlaceAtTarget(model, $"Stay{position}", path, facesTarget: errand.IsAttack));
    }

    public void ClearStayTeam(int position)
    {
        if (stayTeams.Remove(position, out var stay))
            WorldFigures.Remove(stay.Marker);
    }

    /// <summary>Shows a team's fight at a border for a few seconds. Then asks the server where the team is now.</summary>
    public void ShowBattleTeam(int position)
    {
        if (Player.getTeamMoveData(position)?.PathData.Path is not { } path)
            return;
        RecycleTeam(teams.GetValueOrDefault(position));
        ClearStayTeam(position);
        RemoveBattleTeam(position);
        var marker = battleTeams[position] = PlaceAtTarget("Character/WorldWarTeam8", $"Battle{position}", path, facesTarget: true);
        marker.Get<WorldAgent>()!.CallLater(BattleSeconds, () => HideBattleTeam(position));
    }

    public void HideBattleTeam(int position)
    {
        RemoveBattleTeam(position);
        NetHelper.reqTeamRunPath(position);
    }

    /// <summary>
    /// Checks whether one of the player's teams has begun or stopped attacking a city. If so, updates the effect that marks the city as attacked.
    /// Call this when the team's march has changed.
    /// </summary>
    /// <param name="position">Index of the team.</param>
    public void UpdateStaySfx(int position)
    {
        if (Player.getTeamMoveData(position) is not { PathData.Path: { } path } march)
            return;
        if (march is { IsOut: true, IsArrive: true } && path.RunTarget == RunTargetType.RunToBorder)
        {
            var id = (int)path.TargetID;
            if (World.GetCity(id, ignoreTime: true, isReq: true) is not { } city)
            {
                Log.Warning($"city not found!  {id}");
                return;
            }

            if (city.Force != Player.ForceId)
            {
                if (borderFightTeams.TryAdd(position, id))
                    WorldManager.Instance?.UpdateCityHitFx(id);
                return;
            }
        }

        if (borderFightTeams.Remove(position, out var left))
            WorldManager.Instance?.UpdateCityHitFx(left);
    }

    private static bool IsAttack(PathInfo path) => path.RunTarget switch
    {
        RunTargetType.RunToResourcesSoldier or RunTargetType.RunToLegionInvasion => true,
        RunTargetType.RunToBorder => World.GetCity((int)path.TargetID, ignoreTime: true, isReq: true) is { } city && city.Force != Player.ForceId,
        _ => false,
    };

    private static Vector3? PlaceOfTarget(PathInfo path) => path.RunTarget switch
    {
        RunTargetType.RunToBorder => WorldPathManager.PlaceOfCity((int)path.TargetID),
        RunTargetType.RunToResource => WorldResourceManager.Instance?.GetPlayerResource(path.TargetID)?.Node.Position,
        RunTargetType.RunToForceResource => WorldResourceManager.Instance?.GetForceResource(path.TargetID)?.Node.Position,
        RunTargetType.RunToResourcesSoldier => World.GetResourceMonster(path.TargetID)?.Node.Position,
        RunTargetType.RunToLegionInvasion =>
            WorldMonsterManager.Instance?.GetWorldMonster(WorldMonster.MonsterType.BARBARIANS_MONSTER, path.TargetID)?.Node.Position,
        _ => null,
    };

    /// <summary>
    /// Places a team's figure next to its target, on the side from which the team came. The exact point is random, so that several teams rarely
    /// overlap.
    /// </summary>
    private Node PlaceAtTarget(string model, string name, PathInfo path, bool facesTarget)
    {
        var agent = WorldFigures.Place(WorldFigures.OfForce(model, Player.ForceId, model), Node, name, Const.LAYER_SOLDIERS);
        agent.SetIsPlayer(true);
        agent.StandOn(path, hasArrived: true);
        if (PlaceOfTarget(path) is not { } middle)
            return agent.Node;
        var side = (agent.Position - middle) with { Y = 0 };
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, (Chance.Any.NextSingle() - 0.5f) * MathF.PI);
        var outwards = Vector3.Transform(side == Vector3.Zero ? -Vector3.UnitZ : Vector3.Normalize(side), turn);
        agent.StandAt(middle + outwards * (path.RunTarget == RunTargetType.RunToBorder ? DistanceFromCity : DistanceFromOtherTargets));
        agent.Node.Rotation = Turns.Towards(facesTarget ? -outwards : outwards);
        return agent.Node;
    }

    private void RemoveBattleTeam(int position)
    {
        if (battleTeams.Remove(position, out var marker))
            WorldFigures.Remove(marker);
    }

    private void OnTeamStatusChanged()
    {
        for (var team = 0; team < PlayerData.TeamNumber; team++)
        {
            UpdateStayTeam(team);
            UpdateStaySfx(team);
        }
    }

    private readonly record struct Errand(RunTargetType Kind, ulong Target, bool IsAttack);

    private sealed record Stay(Errand Errand, Node Marker);
}
