using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>The sign over a legion: its kind on a pennant, its hero's name, his health and that of his men, and the skill that he shouts.</summary>
public sealed class BattleLegionInfo : Component
{
    public const float FreeScale = 0.7f;

    private const float TweenTime = 0.5f;

    /// <summary>The share of its way that a bar goes in a thirtieth of a second.</summary>
    private const float Glide = 0.1f;

    private const float ShoutDistance = 54;

    public Node HeroNode;
    public Sprite Bg;
    public Sprite LegionType;
    public Label NameLabel;

    /// <summary>Beside the bars: what the page has to say about this legion.</summary>
    public Label Edge;
    public ProgressBar HeroHealthBar;
    public ProgressBar LegionHealthBar;
    public BattleHeroSkillShoutEffect Shout;

    public LegionControllerBase Legion { get; private set; }

    private float HeroShare => Legion.Hero.Hp / Legion.Hero.MaxHp;

    private float SoldierShare => Legion.MaxSoldiersHealth > 0 ? Legion.SoldiersHealth / Legion.MaxSoldiersHealth : 0;

    public void Init(LegionControllerBase legion, AreaCameraController.Mode mode)
    {
        Legion = legion;
        var side = legion.Camp == LegionCamp.LEGION_CAMP_1 ? "My" : "Opponent";
        Bg.SpriteName = $"Battle{side}LegionPennant";
        HeroHealthBar.Foreground!.SpriteName = $"Battle{side}LegionHeroHp";
        HeroNode.LocalScale = ScaleIn(mode);
        HeroHealthBar.Value = HeroShare;
        LegionHealthBar.Value = SoldierShare;
        LegionType.SpriteName = Const.GetSoldierTypeName(legion.SoldiersOfLegion);
        NameLabel.Text = Util._T(legion.HeroData.BaseHeroData!.Name1);
        Shout.Init(legion.Camp);
    }

    /// <summary>Each sign is a panel of its own: moving it builds nothing anew.</summary>
    public void ResetDepth(int depth) => Node.Get<Panel>()!.Depth = depth;

    public void OnSpecialAttack(HeroSkill skill)
    {
        if (!Node.ActiveInTree)
            return;
        Shout.StartEffect(skill);
        KeepShoutFree();
    }

    public void OnModeChange(AreaCameraController.Mode mode) => Tween.Scale(HeroNode, ScaleIn(mode), TweenTime).InRealTime();

    protected override void OnUpdate()
    {
        var share = 1 - MathF.Pow(1 - Glide, Time.RealDelta / Fight.StepSeconds);
        HeroHealthBar.Value = float.Lerp(HeroHealthBar.Value, HeroShare, share);
        LegionHealthBar.Value = float.Lerp(LegionHealthBar.Value, SoldierShare, share);
    }

    /// <summary>It is over its sign, or under one at the upper edge, and aside of it where it would leave the free part.</summary>
    internal void KeepShoutFree()
    {
        if (!Shout.Node.Active)
            return;
        var half = Shout.Ground.Size / 2;
        var place = Node.LocalPosition.AsVector2() + new Vector2(0, ShoutDistance);
        if (place.Y + half.Y > FreePart.Most.Y)
            place.Y -= 2 * ShoutDistance;
        place.X = Math.Clamp(place.X, FreePart.Least.X + half.X, FreePart.Most.X - half.X);
        Shout.Node.LocalPosition = new Vector3(place, 0) - Node.LocalPosition;
    }

    private static Vector3 ScaleIn(AreaCameraController.Mode mode) => new(mode == AreaCameraController.Mode.FREE ? FreeScale : 1);
}
