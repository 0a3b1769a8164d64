namespace Hufu.Battle;

/// <summary>Creates, updates and reuses the projectiles of a fight.</summary>
internal sealed class ProjectileFactory(Fight fight)
{
    /// <summary>
    /// Number of projectiles prepared for each skill that shoots. One isn't enough, because a skill may shoot at all legions of a side at once.
    /// </summary>
    private const int ShotsOfASkill = 5;

    private readonly Dictionary<string, Stack<ProjectileBase>> idle = [];
    private int shots;

    public List<ProjectileBase> Active { get; } = new(512);

    public void Prepare(BattlePreloads preloads)
    {
        foreach (var (name, count) in preloads.LegionProjectiles)
            Prepare(name, count);
        foreach (var (name, count) in preloads.Projectiles)
            Prepare(name, count * ShotsOfASkill);
    }

    /// <summary>
    /// Returns a projectile, or null if there is none with this name. The caller must shoot the projectile at once, because it is already in the list
    /// of flying projectiles.
    /// </summary>
    public ProjectileBase? CreateProjectile(string name)
    {
        if (idle.GetValueOrDefault(name) is not { Count: > 0 })
            Prepare(name, 1);
        if (idle.GetValueOrDefault(name) is not { } pool)
            return null;
        var shot = pool.Pop();
        shot.Serial = ++shots;
        Active.Add(shot);
        return shot;
    }

    /// <summary>Advances all projectiles. They stand still while the battle is paused, and are removed once it is decided.</summary>
    public void Update()
    {
        if (fight.State == GameState.GAME_STATE_RESULT)
            Active.Clear();
        for (var i = 0; i < Active.Count;)
        {
            var shot = Active[i];
            shot.Rest();
            if (fight.IsRunning && IsOver(shot))
            {
                Active.FastRemove(i);
                idle[shot.Name].Push(shot);
            }
            else
            {
                i++;
            }
        }
    }

    /// <summary>
    /// Advances a projectile and returns whether to remove it. Also returns true if the projectile's hit throws an exception, because the exception
    /// would otherwise repeat in every step.
    /// </summary>
    private bool IsOver(ProjectileBase shot)
    {
        try
        {
            return shot.OnUpdate();
        }
        catch (Exception error) when (fight.CanReport)
        {
            fight.ReportBattleException(error);
            return true;
        }
    }

    private void Prepare(string name, int count)
    {
        if (!fight.Content.Figures.Projectiles.TryGetValue(name, out var data))
            return;
        if (!idle.TryGetValue(name, out var pool))
            idle[name] = pool = [];
        for (var i = 0; i < count; i++)
        {
            pool.Push(data.Flight switch
            {
                ProjectileFlight.Arrow => new ProjectileArrow(name, data),
                ProjectileFlight.Teleport => new ProjectileTeleport(name, data),
                ProjectileFlight.RainArrow => new ProjectileArrowRainArrow(name, data),
                _ => new ProjectileBolt(name, data),
            });
        }
    }
}
