using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>A hero's five attributes as a polygon on a web. From the top, clockwise: strength, wisdom, luck, charm, leadership.</summary>
public sealed class RadarChart : Component
{
    /// <summary>The attribute value that usually reaches the outer edge.</summary>
    public const float FullValue = 130;

    public RadarPolygon Polygon;
    public RadarPolygon[] Web;
    public Label[] ValueNumbers;

    /// <summary>Animates the polygon to the given values. A value of 1 reaches the outer edge.</summary>
    public void SetRadarChart(params ReadOnlySpan<float> values) => Polygon.SetValues(values);

    public void SetValueNumbers(params ReadOnlySpan<string> values)
    {
        for (var i = 0; i < ValueNumbers.Length; i++)
            ValueNumbers[i].Text = $"({values[i]})";
    }

    public void Show(LocalHeroData hero, float fullValue = FullValue) =>
        Show(new HeroAttributes(hero.Strength, hero.Leadership, hero.Wisdom, hero.Charm, hero.Luck), fullValue);

    public void Show(HeroAttributes points, float fullValue = FullValue)
    {
        int[] values = [points.Strength, points.Wisdom, points.Luck, points.Charm, points.Leadership];
        SetValueNumbers(Array.ConvertAll(values, HeroTexts.Number));
        SetRadarChart(Array.ConvertAll(values, value => value / fullValue));
    }

    protected override void OnWake()
    {
        foreach (var ring in Web)
            ring.SetValues([1, 1, 1, 1, 1]);
    }
}
