/*
 * Plays in two parts, each with its own actors. While the skill runs, Act moves the wedge of
 * riders and sets the stage's slow motion, and DrawEffects adds dust below them. ShowAftermath
 * then starts Gallop, which shows the squadron under secondNode, moves it for 4.3 seconds and
 * hides it again. MakeActors builds both groups, so it has to run before the other steps.
 */
using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>
/// The animation of a skill that attacks with riders. A group of them sets off in slow motion. Then giant riders gallop across the whole battlefield
/// and fade out.
/// </summary>
public sealed class SkillThousandHorse : SkillBase
{
    private const float SlowFrom = 0.5f;
    private const float SlowUntil = 4;
    private const float SlowMotion = 0.1f;
    private const float WedgeSpeed = 26;
    private const int WedgeRows = 6;

    private const int SfxHorseRow = 3;
    private const int SfxHorseColumn = 8;
    private const float RowsApart = 100;
    private const float ColumnsApart = 30;
    private const float StartBehind = 300;
    private const float SfxHorseSpeed = 40;
    private const float SfxHorseAcceleration = 80;
    private const float SfxHorseScale = 9;
    private const float GoneAfter = 4.3f;
    private const int ZhaoYun = 4;

    /// <summary>
    /// Ahead is the Z at which a rider starts. Act computes each position from it anew, so no error
    /// adds up over the frames.
    /// </summary>
    private readonly List<(Node Node, float Ahead)> wedge = [];
    private readonly List<Node> squadron = [];
    /// <summary>
    /// The whole squadron shares this material, so one _Alpha value fades all its riders. It is a
    /// copy because Gallop changes it.
    /// </summary>
    private readonly Material look = Material.Solid.Copy();
    private Node secondNode;
    private float realSeconds;

    public override int Id => UltimateSkills.ThousandHorse;

    public override void CancelAnimation()
    {
        base.CancelAnimation();
        // A skip can come in the middle of the slow motion. Without these resets the stage would
        // stay at a tenth of its speed, and the next showing would start with an old clock.
        realSeconds = 0;
        Stage.SlowMotion = 1;
    }

    protected override void MakeActors()
    {
        wedge.Add((AddHero("HeroSpear", ZhaoYun, "runq1"), 0));
        // Row 1 has two riders at X -6 and 6, and row 5 has six from -30 to 30, starting at Z -64.
        // With the hero that makes 21.
        for (var row = 1; row < WedgeRows; row++)
        {
            for (var place = 0; place <= row; place++)
                wedge.Add((AddSoldier("Cavalry", "runq1", (place - row / 2f) * 12, 0), -row * 12 - 4));
        }

        look.MainTexture = ResourceManager.getTexture("BattleSfx/HorsemanColors");
        secondNode = new Node("SecondNode", Node) { Rotation = Turns.Towards(Forward) };
        for (var i = 0; i < SfxHorseRow * SfxHorseColumn; i++)
        {
            var horseman = new Node("Horseman", secondNode) { LocalScale = new Vector3(SfxHorseScale * Between(0.8f, 1)) };
            horseman.Add(new MeshRenderer { Material = look, CastsShadow = false });
            horseman.Add(new VertexAnimMesh { AnimData = "BattleSfx/HorsemanMesh", NeverSkips = true });
            horseman.Add(new VertexAnim { AnimListData = "BattleSfx/HorsemanClips", FPS = 24, DefaultAnim = "runq1", PlayAutomatically = true });
            squadron.Add(horseman);
        }

        secondNode.Active = false;
        // Draws only while secondNode is active, which is the time between the start and the end
        // of Gallop.
        Stage.Effects.Drawing += () =>
        {
            for (var i = 0; secondNode.Active && i < squadron.Count; i++)
                Stage.Effects.DrawLasting("SfxGallop", squadron[i].Position, Forward, i);
        };
    }

    protected override void Act(int shot, float seconds)
    {
        // The slow phase is timed with this separate clock, not with the seconds passed in. It
        // includes 0.5 and ends just before 4.
        realSeconds += Time.RealDelta;
        Stage.SlowMotion = realSeconds is >= SlowFrom and < SlowUntil ? SlowMotion : 1;
        foreach (var (node, ahead) in wedge)
            node.LocalPosition = node.LocalPosition with { Z = ahead + seconds * WedgeSpeed };
    }

    protected override void DrawEffects()
    {
        for (var i = 0; i < wedge.Count; i += 3)
            Stage.Effects.DrawLasting("SfxDust", wedge[i].Node.Position, Forward, i);
    }

    protected override void ShowAftermath() => StartTask(Gallop());

    private static float Between(float least, float most) => float.Lerp(least, most, Chance.Any.NextSingle());

    /// <summary>Returns where a giant rider starts. The riders form rows, but each one gets a random offset.</summary>
    private static Vector3 CalculateSpriteHorsePosition(int index)
    {
        var side = Chance.Any.Next(2) * 2 - 1;
        // Whole-number division gives 1 here and 3 below, so rows run from 1 to -1 and columns
        // from 3 to -4 before the offset. Index 0 with side 1 and offsets of 0.3 gives row 0.7 and
        // column 2.7, so X 81 and Z -230.
        var row = (SfxHorseRow - 1) / 2 - (index / SfxHorseColumn + side * Between(0.2f, 0.5f));
        var column = (SfxHorseColumn - 1) / 2 - (index % SfxHorseColumn + side * Between(0.2f, 0.5f));
        return new Vector3(column * ColumnsApart, 0, row * RowsApart - StartBehind);
    }

    private IEnumerator<Wait> Gallop()
    {
        // The list fixes the random values once. A lazy query would draw new ones at each reading,
        // and the riders would jump about.
        var runs = squadron.Select(static (_, index) =>
            (Start: CalculateSpriteHorsePosition(index), Speed: SfxHorseSpeed * Between(0.8f, 1), Gain: SfxHorseAcceleration * Between(0.5f, 1))).ToList();
        secondNode.Active = true;
        Audio.Play("horse_roar");
        for (var seconds = 0f; seconds < GoneAfter; seconds += Time.Delta)
        {
            // Distance under constant acceleration: with speed 40 and gain 80, a rider is (40 +
            // 80) * 2 = 240 ahead of its start after 2 seconds.
            for (var i = 0; i < squadron.Count; i++)
                squadron[i].LocalPosition = runs[i].Start + Vector3.UnitZ * (runs[i].Speed + runs[i].Gain * seconds / 2) * seconds;
            // Stays at 1 until 3.3 seconds, then falls to 0 during the last second.
            look.Set("_Alpha", MathF.Min(1, GoneAfter - seconds));
            yield return Wait.Frame;
        }

        secondNode.Active = false;
    }
}
