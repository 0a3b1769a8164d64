using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>Shows a hero's name, a short description, their story and their battle cry. Layouts add it with the part "hero-story".</summary>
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
        Story.Text = HeroTexts.Story(hero);
        Line.Text = Util._T(hero.BaseHeroData.BattleLine);
    }
}
