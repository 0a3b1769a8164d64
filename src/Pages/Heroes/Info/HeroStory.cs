using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Heroes;

/// <summary>Who a hero is: his name, one line about him, his story, and what he calls out in battle.</summary>
public sealed class HeroStory : Component
{
    public Label Title;
    public Label Summary;
    public Label Story;
    public Label Line;

    public void Show(LocalHeroData hero)
    {
        Title.Text = HeroTexts.Name(hero);
        Summary.Text = Util._T(hero.BaseHeroData.Desc);
        Story.Text = Util._T($"LOC_HERO_STORY_{hero.BaseHeroData.Class}");
        Line.Text = Util._T(hero.BaseHeroData.BattleLine);
    }
}
