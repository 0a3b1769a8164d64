using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.BattleView;

/// <summary>Shows a battle without a server, for screenshots, benchmarks and tests. The heroes lead all six kinds of soldiers.</summary>
public static class BattlePreview
{
    private const int Level = 30;

    private static readonly SoldierType[] ownKinds =
        [SoldierType.SOLDIER_INFANTRY, SoldierType.SOLDIER_CAVALRY, SoldierType.SOLDIER_SWORD_SHIELD, SoldierType.SOLDIER_ARCHER, SoldierType.SOLDIER_CROSSBOWMAN];

    private static readonly SoldierType[] enemyKinds =
        [SoldierType.SOLDIER_INFANTRY, SoldierType.SOLDIER_CAVALRY, SoldierType.SOLDIER_SWORD_SHIELD, SoldierType.SOLDIER_ELEPHANT, SoldierType.SOLDIER_ARCHER];

    /// <summary>Loads the scene of a battle, and places both armies in their formations. Returns when everything is loaded.</summary>
    public static BattleStage Stand(string scene, int seed = 1)
    {
        var stage = Begin(scene, seed);
        stage.Director.MainCamera.Enabled = false;
        while (!stage.IsLoaded)
        {
            Frame.Step(0);
            Thread.Sleep(1);
        }

        stage.Director.MainCamera.Enabled = true;
        stage.Legions.Show();
        return stage;
    }

    /// <summary>
    /// Loads the scene of a battle, and places both armies in their formations. Unlike <see cref="Stand"/>, doesn't wait until the figures and the
    /// ground are loaded.
    /// </summary>
    public static BattleStage Begin(string scene, int seed = 1)
    {
        Scenes.Load(scene);
        var content = BattleContent.FromResources();
        var fight = new Fight(new FightSetup(content, content.Field(scene), seed)
        {
            Heroes = Team(ownKinds, seed),
            Opponents = Team(enemyKinds, seed + 1),
            OpponentPositions = [2, 6, 7, 8, 12],
            IsCommanded = false,
        }) { State = GameState.GAME_STATE_FORMATION };
        var stage = BattleStage.Instance!;
        stage.Show(fight);
        return stage;
    }

    /// <summary>Starts the fight between both armies. Skips the camera flight that players see at the beginning of a fight.</summary>
    public static void Engage(BattleStage stage)
    {
        var fight = stage.Fight!;
        fight.AutoSeek();
        while (fight.IsSeeking)
            fight.Step();
        fight.BeginBattle();
        stage.Director.Cut(toFight: true);
        stage.Legions.Show();
    }

    /// <summary>Starts the fight, and returns when it has reached the given second. The camera is switched off in the meantime.</summary>
    public static void FightUntil(BattleStage stage, float second)
    {
        Engage(stage);
        var fight = stage.Fight!;
        stage.Director.MainCamera.Enabled = false;
        var listener = fight.Listener;
        var steps = (int)(second / Fight.StepSeconds);

        // Create effects only during the last steps. Effects from earlier steps would already have ended at the moment that the preview shows.
        const int stepsWithEffects = 120;
        fight.Listener = new Deaf();
        for (; steps > stepsWithEffects; steps--)
            fight.Step();
        fight.Listener = listener;
        for (; steps > 0; steps--)
            Step(stage);
        stage.Director.MainCamera.Enabled = true;
        stage.Legions.Show();
    }

    /// <summary>Shows effects on an empty field, with five of them in each row.</summary>
    /// <param name="share">The moment to show, as a fraction of each effect's duration.</param>
    public static void ShowEffects(BattleStage stage, string[] names, float share)
    {
        const int perRow = 5;
        stage.Armies.Node.Active = false;
        stage.Legions.Hide();
        stage.Effects.Drawing += () =>
        {
            for (var i = 0; i < names.Length; i++)
                stage.Effects.DrawStill(names[i], new(i % perRow * 72 - 150, 0, 70 - i / perRow * 88), share);
        };
    }

    /// <summary>
    /// Checks whether the effects and projectiles of all skills exist. Logs an error for each one that is missing. Returns the number of skills.
    /// </summary>
    public static int CheckSkillPreloads()
    {
        var content = BattleContent.FromResources();
        var effects = new BattleResLoader(new Marks()).Factory;
        var field = content.Field("BattlePlain");
        var missing = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var skill in HeroSkillSkillTable.Instance)
        {
            var owner = new LocalHeroData { BaseHeroData = HeroHeroTable.Instance.row(0), HeroLevel = Level };
            owner.HeroSkills.Add(new LocalHeroSkillData { BaseSkillData = skill, SkillLevel = 1 });
            try
            {
                var needs = new Fight(new FightSetup(content, field, 1) { Heroes = [owner], Opponents = Team(enemyKinds[..1], 1) }).Preloads;
                missing.UnionWith(needs.SceneSfxs.Keys.Where(name => !effects.Validate(name)).Select(static name => $"Scene Sfx {name} Validate Fail!"));
                missing.UnionWith(needs.Projectiles.Keys.Where(name => !content.Figures.Projectiles.ContainsKey(name)).Select(static name => $"Projectile {name} Validate Fail!"));
            }
            catch (Exception fault) when (fault is InvalidDataException or NotSupportedException)
            {
                missing.Add($"Skill {skill.ID}: {fault.Message}");
            }
        }

        foreach (var fault in missing)
            Log.Error(fault);
        return HeroSkillSkillTable.Instance.NumRows;
    }

    /// <summary>Runs one step of the fight and one frame.</summary>
    public static void Step(BattleStage stage)
    {
        stage.Fight!.Step();
        Frame.Step(Fight.StepSeconds);
    }

    private static List<LocalHeroData> Team(SoldierType[] kinds, int pick) =>
    [
        .. kinds.Select(kind => HeroHeroTable.Instance.filter(card => card.SoldierType == kind && card.Use).ToList())
            .Select(cards => Hero(cards[pick % cards.Count])),
    ];

    private static LocalHeroData Hero(HeroHeroData card)
    {
        var hero = new LocalHeroData { BaseHeroData = card, HeroLevel = Level };
        hero.UnlockInitialSkills(card, unlockAll: true);
        return hero;
    }

    private sealed class Deaf : IFightListener;
}
