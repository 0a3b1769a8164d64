namespace Hufu.SiegeField;

/// <summary>One team in the marker of a block, with its leader and its strength. In a folded marker it has a bar for each team.</summary>
public sealed class BlockHeroInfo : Component
{
    /// <summary>Distance from one bar to the next one below it.</summary>
    public const float BarStep = 8;

    private readonly List<ProgressBar> bars = [];

    public Image Icon;
    public Sprite Frame;
    public Label TeamIndex;
    public ProgressBar HealthBar;

    public int HeroId { get; private set; } = -1;

    /// <param name="heroId">0 for a force without a hero. The player's portrait is shown then.</param>
    /// <param name="index">Number of the player's team; -1 for all other teams.</param>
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

    /// <summary>Shows a bar for each team, so that their number and strength are visible at a glance.</summary>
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
