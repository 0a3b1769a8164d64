using Google.Protobuf;
using Hufu.Battle;
using Hufu.Game.Battles;
using Hufu.Game.State;
using NetMsg;
using Shareproto;

namespace Hufu.Pages.Battle;

/// <summary>Writes down for the server what a fight has left of both camps.</summary>
internal static class BattleRecords
{
    public static ReqBattleEnd Of(BattlePlan plan, Fight fight)
    {
        var report = new ReqBattleEnd { BattleId = (ulong)plan.BattleId, Battletype = (uint)plan.BattleType, Victory = fight.IsWin || plan.IsTutorial };
        if (plan.IsTutorial)
            return report;
        var isGuard = plan.BattleType == ServerBattleType.ResourceMonster;
        report.Battlelog = fight.IsWin ? fight.Log.GetBattleLog() : null;
        if (isGuard || (plan.IsContinuous && !fight.IsWin))
            report.Enemys.Add(fight.Legions.OpponentLegions.Select(LossesOf));
        report.Team = new TeamInfo();
        if (isGuard)
            AddTroop(report, plan, fight);
        else
            fight.Legions.MyLegions.ForEach(legion => Add(report.Team, legion, legion.SoldiersHealth, legion.MaxSoldiersHealth));
        return report;
    }

    private static void Add(TeamInfo team, LegionControllerBase legion, float current, float total)
    {
        team.HeroId.Add((ulong)legion.HeroData.UID);
        team.CurrentSoldiers.Add((uint)Math.Max(0, current));
        team.TotalSoldiers.Add((uint)Math.Max(0, total));
    }

    private static BattleEnemy LossesOf(LegionControllerBase legion) =>
        new() { HeroHp = 1 - Share(legion.Hero.Hp, legion.Hero.MaxHp), SoldierHp = 1 - EnemiesLeft(legion) };

    /// <summary>The share of an enemy's soldiers that stay; less than one point of health is no loss.</summary>
    private static float EnemiesLeft(LegionControllerBase legion) => legion.Fight.IsWin ? 0
        : Math.Abs(legion.MaxSoldiersHealth - legion.SoldiersHealth) < 1 ? 1 : Share(legion.SoldiersHealth, legion.MaxSoldiersHealth);

    private static float Share(float part, float whole) => whole > 0 ? Math.Clamp(part / whole, 0, 1) : 0;

    /// <summary>A troop never comes out with more soldiers than it went in with, and with none when it was beaten.</summary>
    private static void AddTroop(ReqBattleEnd report, BattlePlan plan, Fight fight)
    {
        var own = new List<ResourceBattleHeroData>();
        foreach (var (legion, (current, total)) in fight.Legions.MyLegions.Zip(plan.Soldiers))
        {
            var left = fight.IsWin || fight.IsRetreat ? Math.Min(current, (int)MathF.Ceiling(Share(legion.SoldiersHealth, legion.MaxSoldiersHealth) * total)) : 0;
            Add(report.Team, legion, left, total);
            own.Add(Account(legion, legion.HeroData.BaseHeroData.ID, left, current, total, PowerInTroop(legion.HeroData.UID)));
        }

        report.Battleinfo = ByteString.CopyFromUtf8(ResourceBattleHeroData.Describe(own, [.. fight.Legions.OpponentLegions.Select(EnemyAccount)]));
    }

    private static ResourceBattleHeroData EnemyAccount(LegionControllerBase legion)
    {
        var (hero, most) = (legion.HeroData, legion.MaxSoldiersHealth / Strength.SoldierHealth);
        return Account(legion, hero.EnemyDataId, (int)(most * EnemiesLeft(legion)), (int)(most * (1 - hero.SoldierLostHp)), (int)most, hero.GetCurrentPower());
    }

    private static ResourceBattleHeroData Account(LegionControllerBase legion, int id, int left, int current, int most, int power)
    {
        var statistics = legion.Fight.Statistics;
        var skills = statistics.GetSkillCastRecords().Select(static cast => cast.Skill).Where(skill => skill.Owner.Legion.HeroData.BaseHeroData.ID == id);
        return new ResourceBattleHeroData(
            id, legion.HeroData.HeroLevel, legion.HeroData.HeroStarLevel, left, current, most, statistics.GetTotalDamage(legion.Hero),
            statistics.GetTotalHeal(legion.Hero) / Strength.SoldierHealth, power, skills.Select(static skill => (skill.Id, skill.Level)));
    }

    /// <summary>The player's own record of the hero knows no losses; only its copy in the battle does.</summary>
    private static int PowerInTroop(long uid) => EffectData.Instance.GetTeamIndex(uid) is >= 0 and var troop
        ? PlayerData.Instance.GetHeroByUid(uid)?.GetCurrentPowerOfBuff(FateTeamType.TEAM, troop) ?? 0
        : 0;
}
