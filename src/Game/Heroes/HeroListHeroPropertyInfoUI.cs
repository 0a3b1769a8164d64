using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>Shows a hero's five attributes on a card, each with its training progress.</summary>
public sealed class HeroListHeroPropertyInfoUI : Component
{
    /// <summary>
    /// One label for each attribute of the hero, in the order of <see cref="HeroTrait.All"/>. <see cref="Bars"/> has the same order.
    /// </summary>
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
