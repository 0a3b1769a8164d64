using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Tests.Shared;

namespace Hufu.Battle.Tests;

/// <summary>Base of tests that run a fight with the game's own tables. Collects the events that the fight reports.</summary>
public abstract class FightTest : IFightListener, IDisposable
{
    private protected static readonly Armies Armies;

    /// <summary>Loads the tables before any test makes a hero.</summary>
    static FightTest() => Armies = new(ProjectFolder.Path);

    protected FightTest() => Log.Written += Note;

    protected Fight Fight { get; private set; }

    protected List<LegionControllerBase> Own => Fight.Legions.MyLegions;

    protected List<LegionControllerBase> Enemy => Fight.Legions.OpponentLegions;

    protected List<HeroSkill> Casts { get; } = [];

    protected List<string> SoldierSounds { get; } = [];

    protected List<string> Errors { get; } = [];

    public void Dispose() => Log.Written -= Note;

    void IFightListener.SkillBegan(HeroSkill skill) => Casts.Add(skill);

    void IFightListener.PlaySoldierSound(string name, SoldierControllerBase fighter) => SoldierSounds.Add(name);

    /// <summary>Gives a legion a buff from the design tables.</summary>
    /// <param name="source">Legion whose hero has caused the buff.</param>
    protected static void Buff(LegionControllerBase legion, int id, float value = 0, float seconds = 0, LegionControllerBase? source = null, int? kind = null)
    {
        var buff = HeroSkillBuff.Create(id, kind ?? id, id)!;
        buff.Init(source?.Hero, seconds, value);
        legion.AddBuff(buff);
    }

    protected static void Hurt(SoldierControllerBase fighter, float damage, SoldierControllerBase? attacker = null) =>
        fighter.DoDamageToMe(new Blow(damage, attacker));

    protected static void Kill(SoldierControllerBase fighter, SoldierControllerBase? attacker = null) => Hurt(fighter, fighter.MaxHp, attacker);

    protected static LocalHeroData Footman(params int[] skills) => Plain(SOLDIER_INFANTRY, skills: skills);

    /// <summary>Sets up a fight in which the player's heroes cast only on command.</summary>
    protected void Prepare(LocalHeroData[] own, LocalHeroData[] opponents) =>
        Fight = new Fight(Armies.Setup(own, opponents) with { IsCommanded = true }) { Listener = this };

    protected void Start(LocalHeroData[] own, LocalHeroData[] opponents)
    {
        Prepare(own, opponents);
        Fight.AutoSeek();
        Fight.BeginBattle();
        Fight.Step();
    }

    protected void Pass(float seconds)
    {
        for (var i = 0; i < MathF.Round(seconds / Fight.StepSeconds); i++)
            Fight.Step();
    }

    protected void Until(Func<bool> condition, float within = 60)
    {
        for (var i = 0; !condition(); i++)
        {
            Assert.True(i < within / Fight.StepSeconds, "It didn't come to that in time.");
            Fight.Step();
        }
    }

    /// <summary>Fills a hero's action points and casts their first skill.</summary>
    protected void Cast(LegionControllerBase legion)
    {
        legion.Hero.Ap = GameBattleConfig.MAX_AP;
        Assert.True(legion.SkillQueue.Release(0));
        Until(() => legion.Hero.IsSpecialAttack);
    }

    private void Note(LogLine line)
    {
        if (line.Level is LogLevel.Error or LogLevel.Exception)
            Errors.Add(line.Text);
    }
}
