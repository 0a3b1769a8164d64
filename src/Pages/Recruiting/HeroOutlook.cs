using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Recruiting;

/// <summary>Preview of a hero that the player doesn't have yet: attributes, and the skills that the hero will unlock.</summary>
public sealed class HeroOutlook : Component
{
    public RadarChart RadarChart;
    public HeroInfoSkillButton[] Skills;

    /// <param name="fullValue">Attribute value that reaches the edge of the chart.</param>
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
