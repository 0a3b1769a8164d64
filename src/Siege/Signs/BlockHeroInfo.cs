namespace Hufu.SiegeField;

/// <summary>One team in the marker of a block: its leader and its strength.</summary>
public sealed class BlockHeroInfo : Component
{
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
        HealthBar.Value = (float)health / Math.Max(1, fullHealth);
    }

    /// <summary>Its bar tells of all teams of the block together.</summary>
    internal void ShowAll(IReadOnlyList<WorldWarSceneBlockAgent> teams)
    {
        var left = 0f;
        var full = 0f;
        foreach (var team in teams)
        {
            left += team.CurrentHealth;
            full += team.TotalHealth;
        }

        HealthBar.Value = left / MathF.Max(1, full);
    }
}
