using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>The five attributes on a card, each with how far its training is.</summary>
public sealed class HeroListHeroPropertyInfoUI : Component
{
    /// <summary>In the order of <see cref="HeroTrait.All"/>, as are the bars.</summary>
    public Label[] Values;

    public ProgressBar[] Bars;

    public void InitPropertyInfo(LocalHeroData hero)
    {
        for (var i = 0; i < HeroTrait.All.Count; i++)
        {
            var trait = HeroTrait.All[i];
            Values[i].Text = HeroTexts.Number(trait.Value(hero));
            Bars[i].Value = trait.Need(trait.Level(hero)) is { } need ? (float)trait.Exp(hero) / need : 1;
        }
    }
}
