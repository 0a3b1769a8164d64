namespace Hufu.Battle;

/// <summary>Runs actions of a fight after a delay. The delays are paused while the fight is paused.</summary>
internal sealed class BattleTimers
{
    private readonly List<(float RestTime, Action<Errand> Action, Errand Errand)> timers = new(64);

    /// <summary>Runs an action after a delay. With a delay of 0 it runs at the end of the current step.</summary>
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

    /// <summary>
    /// Data that a timer passes to its action. Thanks to this data, many timers can share one delegate instead of creating their own.
    /// </summary>
    public readonly record struct Errand(HeroSkill? Skill = null, ISkillTarget? Target = null, Vector3 Position = default);
}
