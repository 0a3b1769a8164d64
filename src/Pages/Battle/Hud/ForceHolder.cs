using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>One side in the header: its name, its remaining strength, and which of its heroes are alive. Summoned legions don't count.</summary>
public sealed class ForceHolder : Component
{
    /// <summary>In each frame, the bar moves by this fraction of the distance to its new value.</summary>
    private const float Glide = 0.1f;

    private const float Arrived = 0.0005f;

    /// <summary>
    /// Minimum length of a side's health bar. The side's remaining health is written on the bar as a number. The number must fit even if the side is
    /// very weak.
    /// </summary>
    private const float ShortestBar = 104;

    public Label Name;
    public Image Face;
    public Label SoldiersLabel;
    public ProgressBar SoldiersBar;

    /// <summary>The background of the health bar. It becomes visible as the army loses health and the bar gets shorter.</summary>
    public Sprite Track;
    public ForceHeroIcon[] Heroes;

    private LegionControllerBase[] legions = [];
    private float? longestBar;

    /// <summary>The remaining share of the side's total health, from 0 to 1.</summary>
    public float Share { get; private set; }

    /// <summary>The side's total health when nobody is hurt.</summary>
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

    /// <summary>
    /// Sets the length of the bar, so that the player can compare both sides. The stronger side's bar has the full length, and the other bar is
    /// shorter in proportion.
    /// </summary>
    /// <param name="health">Total health of the stronger side.</param>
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
