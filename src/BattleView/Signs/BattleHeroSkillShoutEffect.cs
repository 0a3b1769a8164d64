using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>The name of a skill that leaps out over its hero's sign and is gone again. It keeps real time, so it can be read at any speed.</summary>
public sealed class BattleHeroSkillShoutEffect : Component
{
    private const float LeapSeconds = 0.2f;
    private const float Seconds = 1.7f;
    private const float FadeSeconds = 0.3f;
    private const float Padding = 60;

    public Sprite Ground;
    public Label Text;

    private float shown;

    public void Init(LegionCamp camp) => Ground.SpriteName = camp == LegionCamp.LEGION_CAMP_1 ? "BattleMyShout" : "BattleOpponentShout";

    public void StartEffect(HeroSkill skill)
    {
        Text.Text = skill.Name;
        Ground.Width = Text.PrintedWidth + Padding;
        shown = 0;
        Node.Active = true;
        Show();
    }

    protected override void OnUpdate()
    {
        shown += Time.RealDelta;
        Show();
        Node.Active = shown < Seconds;
    }

    private void Show()
    {
        // Only the ribbon grows: letters would be drawn anew for every size.
        var leap = MathF.Min(1, shown / LeapSeconds);
        Ground.Node.LocalScale = new Vector3(float.Lerp(0.4f, 1, Easing.OutBack.At(leap)));
        Ground.Alpha = Math.Clamp((Seconds - shown) / FadeSeconds, 0, 1);
        Text.Alpha = Ground.Alpha * leap;
    }
}
