using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Heroes;

/// <summary>Shows the player's friendship with a hero class, with a button that leads to a visit.</summary>
public sealed class HeroListFavorEntry : HeroClassEntry
{
    public Label HeroClassFriendshipLevel;
    public Node VisitBtn;

    public void InitHeroData(int heroClass) => HeroClassFriendshipLevel.Text = Wording.Level(ShowFriendship(heroClass));
}
