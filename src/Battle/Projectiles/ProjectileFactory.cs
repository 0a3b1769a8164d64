namespace Hufu.Battle;

/// <summary>Hands out the shots of one fight, steps them and takes them back.</summary>
internal sealed class ProjectileFactory(Fight fight)
{
    /// <summary>A skill may shoot at a whole camp at once.</summary>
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

    /// <summary>One that must be shot at once; none when there are no shots of that name.</summary>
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

    /// <summary>Shots stand still while the battle does, and are gone when it is decided.</summary>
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

    /// <summary>A hit that fails ends its shot, so that it doesn't fail again in every step.</summary>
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
