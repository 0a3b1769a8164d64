using Hufu.Battle;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using NetMsg;
using Shareproto;

namespace Hufu.Pages.Battle;

/// <summary>
/// The result of a fight as it is sent to the server, with the losses of both sides. A tutorial battle is always reported as a victory, without
/// losses.
/// </summary>
internal sealed class BattleRecords
{
    private readonly BattlePlan plan;
    private readonly bool victory;
    private readonly List<BattleEnemy>? enemies;
    private readonly TeamInfo? team;
    private readonly string? battleInfo;
    private readonly BattleLog? log;

    public BattleRecords(BattlePlan plan, Fight fight)
    {
        this.plan = plan;
        victory = fight.IsWin || plan.IsTutorial;
        if (plan.IsTutorial)
            return;
        var isGuard = plan.BattleType == ServerBattleType.ResourceMonster;
        log = fight.IsWin ? fight.Log.GetBattleLog() : null;
        if (isGuard || (plan.IsContinuous && !fight.IsWin))
            enemies = fight.Legions.OpponentLegions.ConvertAll(LossesOf);
        team = new TeamInfo();
        if (isGuard)
            battleInfo = AddTroop(team, plan, fight);
        else
            fight.Legions.MyLegions.ForEach(legion => Add(team, legion, legion.SoldiersHealth, legion.MaxSoldiersHealth));
    }

    public void Send()
    {
        if (plan.IsTutorial)
            NetHelper.setNewGuide(plan.TutorialId, 0);
        NetHelper.reqBattleEnd(plan.BattleId, victory, plan.BattleType, enemies, team, isSkipped: false, battleInfo, log);
    }

    private static void Add(TeamInfo team, LegionControllerBase legion, float current, float total)
    {
        team.HeroId.Add((ulong)legion.HeroData.UID);
        team.CurrentSoldiers.Add((uint)Math.Max(0, current));
        team.TotalSoldiers.Add((uint)Math.Max(0, total));
    }

    private static BattleEnemy LossesOf(LegionControllerBase legion) =>
        new() { HeroHp = 1 - Share(legion.Hero.Hp, legion.Hero.MaxHp), SoldierHp = 1 - EnemiesLeft(legion) };

    /// <summary>Returns the remaining share of an enemy's soldiers. A loss of less than one health point is ignored.</summary>
    private static float EnemiesLeft(LegionControllerBase legion)
    {
        if (legion.Fight.IsWin)
            return 0;
        return Math.Abs(legion.MaxSoldiersHealth - legion.SoldiersHealth) < 1 ? 1 : Share(legion.SoldiersHealth, legion.MaxSoldiersHealth);
    }

    private static float Share(float part, float whole) => whole > 0 ? Math.Clamp(part / whole, 0, 1) : 0;

    /// <summary>
    /// Adds the player's heroes to <paramref name="team"/>, each with the number of soldiers who have survived. After a defeat, this number is 0.
    /// </summary>
    /// <returns>A description of the heroes on both sides, to be sent to the server.</returns>
    private static string AddTroop(TeamInfo team, BattlePlan plan, Fight fight)
    {
        var own = new List<ResourceBattleHeroData>();
        foreach (var (legion, (current, total)) in fight.Legions.MyLegions.Zip(plan.Soldiers))
        {
            var left = fight.IsWin || fight.IsRetreat ? Math.Min(current, (int)MathF.Ceiling(Share(legion.SoldiersHealth, legion.MaxSoldiersHealth) * total)) : 0;
            Add(team, legion, left, total);
            own.Add(Account(legion, legion.HeroData.BaseHeroData.ID, left, current, total, PowerInTroop(legion.HeroData.UID)));
        }

        return ResourceBattleHeroData.Describe(own, fight.Legions.OpponentLegions.ConvertAll(EnemyAccount));
    }

    private static ResourceBattleHeroData EnemyAccount(LegionControllerBase legion)
    {
        var hero = legion.HeroData;
        var most = legion.MaxSoldiersHealth / Const.SoldierToHealth;
        return Account(legion, hero.EnemyDataId, (int)(most * EnemiesLeft(legion)), (int)(most * (1 - hero.SoldierLostHp)), (int)most, hero.GetCurrentPower());
    }

    private static ResourceBattleHeroData Account(LegionControllerBase legion, int id, int left, int current, int most, int power)
    {
        var statistics = legion.Fight.Statistics;
        var skills = statistics.GetSkillCastRecords().Select(static cast => cast.Skill).Where(skill => skill.Owner.Legion.HeroData.BaseHeroData.ID == id);
        return new ResourceBattleHeroData(
            id, legion.HeroData.HeroLevel, legion.HeroData.HeroStarLevel, left, current, most, statistics.GetTotalDamage(legion.Hero),
            statistics.GetTotalHeal(legion.Hero) / Const.SoldierToHealth, power, skills.Select(static skill => (skill.Id, skill.Level)));
    }

    /// <summary>Returns a hero's full power, as if the hero had lost no soldiers. Returns 0 if the hero isn't in a team.</summary>
    private static int PowerInTroop(long uid) => EffectData.Instance.GetTeamIndex(uid) is >= 0 and var troop
        ? Player.GetHeroByUid(uid)?.GetCurrentPowerOfBuff(FateTeamType.TEAM, troop) ?? 0
        : 0;
}
