using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>
/// The sign above a legion. It shows the hero's name, the kind of soldiers, and two health bars: one for the hero and one for all soldiers. When the
/// hero uses a skill, the skill's name appears next to it.
/// </summary>
public sealed class BattleLegionInfo : Component
{
    public const float FreeScale = 0.7f;

    private const float TweenTime = 0.5f;

    /// <summary>
    /// How fast a health bar moves to its new value. Every thirtieth of a second, the bar covers this fraction of the remaining distance.
    /// </summary>
    private const float Glide = 0.1f;

    /// <summary>
    /// If at least this fraction of the sign is covered by the name of a skill, the sign fades to <see cref="LeastAlpha"/>. If less is covered, the
    /// sign fades less.
    /// </summary>
    private const float MostHidden = 0.3f;

    private const float LeastAlpha = 0.15f;
    private const float FadingPerSecond = 6;

    /// <summary>The area that the sign covers when its scale is 1.</summary>
    private static readonly Rect full = new(-96, -28, 190, 68);

    /// <summary>
    /// The panel that contains the parts of the sign. Each sign has its own panel, because moving a panel is faster than moving the parts inside it.
    /// </summary>
    public Panel Sign;

    public Node HeroNode;
    public Sprite Bg;
    public Sprite LegionType;
    public Label NameLabel;

    /// <summary>
    /// Shown next to the health bars of an enemy: the damage bonus that the player's selected legion has against it. Set by <see
    /// cref="LegionBars.MarkEnemies"/>.
    /// </summary>
    public Label Edge;
    public ProgressBar HeroHealthBar;
    public ProgressBar LegionHealthBar;
    public BattleHeroSkillShoutEffect Shout;

    public LegionControllerBase Legion { get; private set; }

    /// <summary>Whether the name of a skill is currently shown next to the sign.</summary>
    internal bool IsShouting => Node.Active && Shout.Node.Active;

    internal Vector2 Place => Node.LocalPosition.AsVector2();

    /// <summary>The area that the sign covers at its current scale, relative to its position.</summary>
    internal Rect Extent => new(full.X * Scale, full.Y * Scale, full.Width * Scale, full.Height * Scale);

    internal Rect Area => Rect.Around(Place + Extent.Center, Extent.Size);

    internal Rect ShoutArea => Rect.Around(Place + Shout.Node.LocalPosition.AsVector2(), Shout.Ground.Size);

    private float Scale => HeroNode.LocalScale.X;

    private float HeroShare => Legion.Hero.Hp / Legion.Hero.MaxHp;

    private float SoldierShare => Legion.MaxSoldiersHealth > 0 ? Legion.SoldiersHealth / Legion.MaxSoldiersHealth : 0;

    public void Init(LegionControllerBase legion, AreaCameraController.Mode mode)
    {
        Legion = legion;
        Bg.SpriteName = $"Battle{legion.CampName}LegionPennant";
        HeroHealthBar.Foreground!.SpriteName = $"Battle{legion.CampName}LegionHeroHp";
        HeroNode.LocalScale = ScaleIn(mode);
        HeroHealthBar.Value = HeroShare;
        LegionHealthBar.Value = SoldierShare;
        LegionType.SpriteName = Const.GetSoldierTypeName(legion.SoldiersOfLegion);
        NameLabel.Text = Util._T(legion.HeroData.BaseHeroData!.Name1);
    }

    public void ResetDepth(int depth) => Sign.Depth = depth;

    public void OnSpecialAttack(HeroSkill skill)
    {
        if (Node.ActiveInTree)
            Shout.StartEffect(skill);
    }

    public void OnModeChange(AreaCameraController.Mode mode) => Tween.Scale(HeroNode, ScaleIn(mode), TweenTime).InRealTime();

    protected override void OnUpdate()
    {
        var share = 1 - MathF.Pow(1 - Glide, Time.RealDelta / Fight.StepSeconds);
        HeroHealthBar.Value = float.Lerp(HeroHealthBar.Value, HeroShare, share);
        LegionHealthBar.Value = float.Lerp(LegionHealthBar.Value, SoldierShare, share);
    }

    /// <summary>Fades the sign while the name of a skill covers it.</summary>
    /// <param name="hidden">The covered fraction of the sign, from 0 to 1.</param>
    internal void StepBack(float hidden)
    {
        var goal = float.Lerp(1, LeastAlpha, MathF.Min(1, hidden / MostHidden));
        var step = FadingPerSecond * Time.RealDelta;
        Sign.Alpha = Math.Clamp(goal, Sign.Alpha - step, Sign.Alpha + step);
    }

    private static Vector3 ScaleIn(AreaCameraController.Mode mode) => new(mode == AreaCameraController.Mode.FREE ? FreeScale : 1);
}
