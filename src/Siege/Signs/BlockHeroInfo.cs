namespace Hufu.SiegeField;

/// <summary>The portrait of a team's leader, with a bar for the team's strength. Part of the marker above a hexagon of the siege's map.</summary>
public sealed class BlockHeroInfo : Component
{
    /// <summary>Distance between two strength bars below the portrait. There are several bars if one portrait is shown for several teams.</summary>
    public const float BarStep = 8;

    private readonly List<ProgressBar> bars = [];

    public Image Icon;
    public Sprite Frame;
    public Label TeamIndex;
    public ProgressBar HealthBar;

    public int HeroId { get; private set; } = -1;

    /// <summary>Shows a team.</summary>
    /// <param name="heroId">The team's leader. 0 if there is none; the player's own portrait is shown then.</param>
    /// <param name="index">Number of the player's team. -1 for all other teams, which show no number.</param>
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

    /// <summary>Shows the strengths of several teams below a single portrait, with one bar for each team.</summary>
    /// <param name="count">How many teams to show, starting with the first.</param>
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
