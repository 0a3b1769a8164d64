using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>Calculates how much teams gather at resource points.</content>
public static partial class Util
{
    /// <summary>
    /// Calculates how much a team gathers per second, how much it can gather in total, how much it has gathered so far, and how many seconds are
    /// left.
    /// </summary>
    public static (float Speed, int Max, int Carried, int SecondsLeft) GetTeamExploitParam(TeamExploitParamData team)
    {
        var (efficiency, period) = RulesOf(team);
        var (speedEffect, periodEffect) = team.ResType switch
        {
            ResourceType.RESOURCE_PROVISIONS => (35, 39),
            ResourceType.RESOURCE_WOOD => (37, 41),
            ResourceType.RESOURCE_STONE => (36, 40),
            ResourceType.RESOURCE_IRON => (34, 38),
            _ => (0, 0),
        };
        EffectData.Instance.GetBuffValueBuId(speedEffect, out var speedPercent, out var speedAddition);
        EffectData.Instance.GetBuffValueBuId(periodEffect, out var periodPercent, out var periodAddition);

        var speed = (efficiency * team.Soldiers + speedAddition) * (1 + speedPercent);
        var seconds = (int)MathF.Floor((1 + periodPercent) * (period + periodAddition));
        return (
            speed,
            (int)MathF.Floor(speed * seconds),
            team.ServerCarryNum + (int)MathF.Floor(speed * team.ClientExploitTime),
            seconds - team.ClientExploitTime - team.ServerExploitTime);
    }

    private static (float Efficiency, int Seconds) RulesOf(TeamExploitParamData team)
    {
        if (team.IsPlayerRes)
            return ResourcePlayerTable.Instance.find(row => row.ID == team.ResId) is { } own ? (own.CollectionEff, own.PerTime) : default;
        return ResourceForceTable.Instance.findById(team.ResId) is { } contested ? (contested.CollectionEff, contested.PerTime) : default;
    }
}
