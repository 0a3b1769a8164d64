using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>A small health bar above a fighter. It appears when the fighter is hurt or healed, moves to the new value, and then fades out.</summary>
internal struct HpBar
{
    private const float HpBarReduceTime = 0.5f;
    private const float HpBarStayTime = 0.5f;
    private const float HpBarDisappearTime = 0.5f;

    private static readonly Color own = Color.Parse("6CC0F8");
    private static readonly Color enemy = Color.Parse("FF7B5F");
    private static readonly Color track = Color.Parse("141A1DD0");

    private float lastAppearTime;
    private float lastFillAmount;

    /// <summary>The fraction of health that the bar showed in the last frame.</summary>
    private float shownFill;

    /// <summary>The figure above which the bar is shown; null if the fighter has never been hurt or healed.</summary>
    public FighterFigure? Figure { get; private set; }

    public void MarkAppear(FighterFigure figure, float now)
    {
        lastFillAmount = Figure == null ? 1 : shownFill;
        lastAppearTime = now;
        Figure = figure;
    }

    public readonly float AlphaAt(float now) =>
        Figure == null ? 0 : Math.Clamp(1 - (now - lastAppearTime - HpBarReduceTime - HpBarStayTime) / HpBarDisappearTime, 0, 1);

    public void Draw(QuadBatch batch, Vector2 place, in Rect white, float now)
    {
        var fighter = Figure!.Fighter;
        shownFill = float.Lerp(lastFillAmount, fighter.Hp / fighter.MaxHp, Math.Clamp((now - lastAppearTime) / HpBarReduceTime, 0, 1));
        if (shownFill <= 0)
            return;
        var size = fighter.IsHero ? new Vector2(54, 6) : new Vector2(22, 3);
        var color = fighter.Legion.IsOwn ? own : enemy;
        batch.Add(place, size + new Vector2(3), white, Marks.Tint(track, AlphaAt(now)));
        batch.Add(place - new Vector2(size.X * (1 - shownFill) / 2, 0), size with { X = size.X * shownFill }, white, Marks.Tint(color, AlphaAt(now)));
    }
}
