using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Recruiting;

/// <summary>What a hero who is not yet in service promises: his attributes and the skills that he will get.</summary>
public sealed class HeroOutlook : Component
{
    public RadarChart RadarChart;
    public HeroInfoSkillButton[] Skills;

    /// <param name="hero">Whose card is shown.</param>
    /// <param name="fullValue">The points that reach the chart's rim.</param>
    public void Show(LocalHeroData hero, float fullValue)
    {
        var card = hero.BaseHeroData;
        int[] points = [card.Strength, card.Wisdom, card.Luck, card.Charm, card.Leadership];
        RadarChart.SetValueNumbers(Array.ConvertAll(points, HeroTexts.Number));
        RadarChart.SetRadarChart(Array.ConvertAll(points, value => value / fullValue));
        var coming = hero.GetAllWillUnlockSkill();
        for (var i = 0; i < Skills.Length; i++)
        {
            if (i < coming.Count)
                Skills[i].SetSkillButton(coming[i].SkillId, coming[i].SkillLevel);
            else
                Skills[i].Hide(hero);
        }
    }
}
