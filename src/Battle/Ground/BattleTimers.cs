namespace Hufu.Battle;

/// <summary>What happens later in a fight. The timers run only while it is fought.</summary>
internal sealed class BattleTimers
{
    private readonly List<(float RestTime, Action<Errand> Action, Errand Errand)> timers = new(64);

    /// <summary>A timer of no seconds runs at the end of the present step.</summary>
    public void Add(float seconds, Action<Errand> action, in Errand errand = default) => timers.Add((seconds, action, errand));

    public void Update()
    {
        for (var i = 0; i < timers.Count;)
        {
            var timer = timers[i];
            timer.RestTime -= Fight.StepSeconds;
            if (timer.RestTime > 0)
            {
                timers[i++] = timer;
                continue;
            }

            timers.FastRemove(i);
            timer.Action(timer.Errand);
        }
    }

    /// <summary>What a timer hands to its action, so that the action itself can be made once.</summary>
    public readonly record struct Errand(HeroSkill? Skill = null, ISkillTarget? Target = null, Vector3 Position = default);
}
