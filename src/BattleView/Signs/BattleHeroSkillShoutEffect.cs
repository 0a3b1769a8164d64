using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>
/// Shows the name of a skill and the hero's portrait for a moment when a hero uses the skill. The duration doesn't depend on the battle's speed, so
/// that the name is always readable.
/// </summary>
public sealed class BattleHeroSkillShoutEffect : Component
{
    private const float LeapSeconds = 0.2f;
    private const float Seconds = 1.7f;
    private const float FadeSeconds = 0.3f;

    /// <summary>How much wider the ribbon is than the skill's name. The extra width is for the portrait and the edges.</summary>
    private const float Padding = 78;
    private const float FaceFromEdge = 32;

    /// <summary>When the name moves to a new position, it covers half of the remaining distance in this many seconds.</summary>
    private const float HalfWay = 0.08f;

    public Sprite Ground;
    public Node Head;
    public Image Face;
    public Sprite Ring;
    public Label Text;

    private float shown;
    private bool hasPlace;

    /// <summary>Position of the skill's name relative to the legion's sign; null until <see cref="GoTo"/> is called.</summary>
    internal Vector2? Place => hasPlace ? Node.LocalPosition.AsVector2() : null;

    public void StartEffect(HeroSkill skill)
    {
        var legion = skill.Owner.Legion;
        Ground.SpriteName = $"Battle{legion.CampName}Shout";
        Ring.SpriteName = HeroRing.Of(legion);
        Face.Texture = ResourceManager.getHeroIconByPaintId(legion.HeroData.BaseHeroData!.PaintID);
        Text.Text = skill.Name;
        Ground.Width = Text.PrintedWidth + Padding;
        Head.LocalPosition = new Vector3(FaceFromEdge - Ground.Width / 2, 0, 0);
        hasPlace &= Node.Active;
        shown = 0;
        Node.Active = true;
        Show();
    }

    internal void GoTo(Vector2 place)
    {
        var share = Place == null ? 1 : 1 - MathF.Pow(0.5f, Time.RealDelta / HalfWay);
        Node.LocalPosition = Vector3.Lerp(Node.LocalPosition, new Vector3(place, 0), share);
        hasPlace = true;
    }

    internal void Push(Vector2 way) => Node.LocalPosition += new Vector3(way, 0);

    protected override void OnUpdate()
    {
        shown += Time.RealDelta;
        Show();
        Node.Active = shown < Seconds;
    }

    private void Show()
    {
        // The ribbon grows, but the text only fades in. A growing text would have to be rendered again for each size.
        var leap = MathF.Min(1, shown / LeapSeconds);
        Ground.Node.LocalScale = new Vector3(float.Lerp(0.4f, 1, Easing.OutBack.At(leap)));
        Ground.Alpha = Math.Clamp((Seconds - shown) / FadeSeconds, 0, 1);
        Text.Alpha = Ground.Alpha * leap;
    }
}
