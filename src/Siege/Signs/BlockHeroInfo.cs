namespace Hufu.SiegeField;

/// <summary>One team in the marker of a block: its leader and its strength. In a folded marker it has a bar for each team.</summary>
public sealed class BlockHeroInfo : Component
{
    /// <summary>From one bar to the next below it.</summary>
    public const float BarStep = 8;

    private readonly List<ProgressBar> bars = [];

    public Image Icon;
    public Sprite Frame;
    public Label TeamIndex;
    public ProgressBar HealthBar;

    public int HeroId { get; private set; } = -1;

    /// <param name="heroId">0 for a force without a hero: its lord is shown.</param>
    /// <param name="index">The number of a team of the player's; -1 for any other.</param>
    internal void Show(int heroId, int index, bool isPlayerForce, int health, int fullHealth)
    {
        if (heroId != HeroId)
        {
            HeroId = heroId;
            Icon.Texture = heroId == 0
                ? ResourceManager.getPlayerIcon(Player.PlayerIcon)
                : ResourceManager.getHeroIconByPaintId(WorldWarSceneController.GetHeroPaintId(heroId));
        }

        Frame.SpriteName = isPlayerForce ? "WorldWar_BlockPlayerTeamFrame" : "WorldWar_BlockEnemyTeamFrame";
        TeamIndex.Node.Active = index > 0;
        TeamIndex.SetNumber(index);
        SetBars(1);
        SetBar(0, health, fullHealth);
    }

    /// <summary>So a glance tells how many they are and how strong each is.</summary>
    internal void ShowBars(IReadOnlyList<WorldWarSceneBlockAgent> teams, int count)
    {
        SetBars(count);
        for (var i = 0; i < count; i++)
            SetBar(i, teams[i].CurrentHealth, teams[i].TotalHealth);
    }

    private void SetBar(int place, int health, int fullHealth) => bars[place].Value = (float)health / Math.Max(1, fullHealth);

    private void SetBars(int count)
    {
        if (bars.Count == 0)
            bars.Add(HealthBar);
        while (bars.Count < count)
        {
            var bar = HealthBar.Node.Clone(Node).Get<ProgressBar>()!;
            bar.Node.LocalPosition -= Vector3.UnitY * BarStep * bars.Count;
            bars.Add(bar);
        }

        for (var i = 0; i < bars.Count; i++)
            bars[i].Node.Active = i < count;
    }
}
