using Hufu.Engine;

namespace Hufu.Battle;

/// <summary>
/// Makes every shooter shoot at every target that meets the action's condition. A projectile can hit its target several times. Each hit can start a
/// different action, for example damage or healing.
/// </summary>
internal sealed class ActionShoot : HeroSkillAction, IHitReceiver
{
    private readonly HeroSkillAction?[] hitActions;
    private readonly List<ISkillTarget> shooters = new(64);

    public ActionShoot(Fight fight, HeroSkillActionData data)
        : base(fight, data)
    {
        hitActions = [.. data.ShootHitActions.Select(fight.Skills.CreateAction)];
        SecondFilter = fight.Skills.Filters.CreateFilter(data.ShooterFilter);
    }

    protected override bool TakesFighters => true;

    public void OnHitTarget(ProjectileBase shot, SoldierControllerBase target)
    {
        if (shot.Hits < hitActions.Length)
            hitActions[shot.Hits]?.StartExecute(shot.Skill!, target.CanBeSelected ? target : null);
    }

    protected override void Preload(HeroSkill skill, BattlePreloads preloads)
    {
        if (Data.ShootObjectName == "")
            Log.Error($"HeroSkillAction {Data.ID} ProjectileType is empty!");
        preloads.PreloadProjectile(Data.ShootObjectName);
        foreach (var action in hitActions)
            action?.PreloadChain(skill, preloads);
    }

    protected override void Execute(HeroSkill skill)
    {
        SecondFilter!.GetResult(shooters);
        foreach (var shooter in shooters)
        {
            foreach (var target in Targets)
            {
                if (target.Fighter.CanBeSelected && CheckCondition(target))
                    Fight.Shots.CreateProjectile(Data.ShootObjectName)?.Shoot(shooter.Fighter, target.Fighter, receiver: this, skill);
            }
        }
    }
}
