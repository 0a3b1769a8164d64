using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>One side in the head of the screen: who it is, how strong it still is, and which of its heroes stand. Summoned legions don't count.</summary>
public sealed class ForceHolder : Component
{
    /// <summary>The share of its way that the bar goes in a frame.</summary>
    private const float Glide = 0.1f;

    private const float Arrived = 0.0005f;

    /// <summary>The number stands on the bar, also on that of a hopeless side.</summary>
    private const float ShortestBar = 104;

    public Label Name;
    public Image Face;
    public Label SoldiersLabel;
    public ProgressBar SoldiersBar;

    /// <summary>What the bar fills while nobody is hurt.</summary>
    public Sprite Track;
    public ForceHeroIcon[] Heroes;

    private LegionControllerBase[] legions = [];
    private float? longestBar;

    /// <summary>What is left of all its health, from 0 to 1.</summary>
    public float Share { get; private set; }

    /// <summary>All its health while nobody is hurt.</summary>
    public float Most { get; private set; }

    public void Init(string name, Texture? face, string ring, IEnumerable<LegionControllerBase> side)
    {
        Name.Text = name;
        Face.Texture = face;
        legions = [.. side];
        Face.Node.Active = face != null;
        for (var i = 0; i < Heroes.Length; i++)
        {
            if (Heroes[i].Node.Active = i < legions.Length)
                Heroes[i].Init(legions[i], ring);
        }

        UpdateTotalSoldierNumber();
        SoldiersBar.Value = Share;
    }

    public void UpdateTotalSoldierNumber()
    {
        float now = 0, most = 0;
        foreach (var legion in legions)
        {
            now += legion.IsAlive ? legion.TotalHealth : 0;
            most += legion.MaxSoldiersHealth + legion.Hero.MaxHp;
        }

        Most = most;
        Share = most > 0 ? now / most : 0;
        SoldiersLabel.SetNumber((int)now);
    }

    /// <summary>Draws the bar to a scale on which the whole room for it stands for so much health.</summary>
    public void ScaleBar(float health)
    {
        var room = longestBar ??= Track.Width;
        var length = health > 0 ? MathF.Max(ShortestBar, room * Most / health) : room;
        Track.Width = length;
        SoldiersBar.Foreground!.Width = length;
    }

    protected override void OnLateUpdate()
    {
        if (Math.Abs(Share - SoldiersBar.Value) > Arrived)
            SoldiersBar.Value = float.Lerp(SoldiersBar.Value, Share, Glide);
    }
}
