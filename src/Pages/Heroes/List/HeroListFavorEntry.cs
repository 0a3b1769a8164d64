using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Heroes;

/// <summary>Shows the player's friendship with a hero, and a button for visiting the hero.</summary>
public sealed class HeroListFavorEntry : HeroClassEntry
{
    public Label HeroClassFriendshipLevel;
    public Node VisitBtn;

    public void InitHeroData(int heroClass) => HeroClassFriendshipLevel.Text = Wording.Level(ShowFriendship(heroClass));
}
