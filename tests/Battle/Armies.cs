using Hufu.Battle;
using Hufu.Game.State;
using Hufu.Tables;

/// <summary>
/// Makes heroes and fights for tests that don't start the game. Reads the tables and battlefields directly from the source files in <c>content</c>.
/// </summary>
internal sealed class Armies
{
    private readonly Dictionary<string, Battlefield> fields = [];

    public Armies(string projectFolder)
    {
        ConfigDataUtil.Source ??= new FolderTableSource(Path.Combine(projectFolder, "content", "tables"));
        Content = new BattleContent(name => File.ReadAllText(Path.Combine(projectFolder, "content", "resources", "Battle", name + ".json")));
    }

    public BattleContent Content { get; }

    /// <summary>Makes a hero with average attributes and only the given skills.</summary>
    public static LocalHeroData Plain(SoldierType kind, int level = 20, params int[] skills)
    {
        var card = new HeroHeroData
        {
            ID = -1, Star = 4, SoldierType = kind, HeroModel = "HeroSpear", Strength = 80, Leadership = 80, Wisdom = 80, Charm = 80, Luck = 80,
        };
        var hero = new LocalHeroData { BaseHeroData = card, HeroLevel = level };
        hero.HeroSkills.AddRange(skills.Select(id => hero.GenerateHeroSkill(id, skillLevel: 1)!));
        return hero;
    }

    /// <summary>Creates a hero from the game's table of heroes, with all skills that the table lists for this hero.</summary>
    /// <param name="card">Id of the table row.</param>
    public static LocalHeroData Hero(int card, int level)
    {
        var hero = new LocalHeroData { BaseHeroData = HeroHeroTable.Instance.findById(card), HeroLevel = level };
        hero.UnlockInitialSkills(hero.BaseHeroData!, unlockAll: true);
        return hero;
    }

    /// <summary>Picks different heroes of the game at random.</summary>
    public static LocalHeroData[] Team(Random random, int count, int level) =>
        [.. HeroHeroTable.Instance.filter(card => card.Use).OrderBy(_ => random.Next()).Take(count).Select(card => Hero(card.ID, level))];

    /// <summary>Plays a fight to its end, but no longer than five minutes.</summary>
    public static Fight Play(Fight fight, Action? afterStep = null)
    {
        while (fight.State != GameState.GAME_STATE_RESULT && fight.Time < 300)
        {
            fight.Step();
            afterStep?.Invoke();
        }

        return fight;
    }

    public Battlefield Field(string name) => fields.TryGetValue(name, out var field) ? field : fields[name] = Content.Field(name);

    /// <summary>Sets up a fight with both teams in their default places. All heroes cast their skills automatically.</summary>
    public FightSetup Setup(IReadOnlyList<LocalHeroData> own, IReadOnlyList<LocalHeroData> opponents, int seed = 1, string field = "BattlePlain") =>
        new(Content, Field(field), seed)
        {
            Heroes = own, Opponents = opponents, OpponentPositions = [7, 6, 8, 11, 13, 5, 9, 10, 12, 14, 2], IsCommanded = false,
        };

    /// <summary>Starts a fight without a formation phase, like the game's quick start.</summary>
    public static Fight Begin(FightSetup setup)
    {
        var fight = new Fight(setup);
        fight.AutoSeek();
        fight.BeginBattle();
        return fight;
    }
}
