using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Heroes;

/// <summary>
/// A row for one hero. Shows how many of the hero's souls the player has collected to recruit the hero, or the player's friendship with the hero.
/// Only pages that are written as scripts use this row.
/// </summary>
public sealed class GeneralSoulListGeneralSoul : HeroClassEntry
{
    /// <summary>The number of the hero's souls that the player has collected, or the level of the player's friendship with the hero.</summary>
    public Label HeroClassNumber;

    public Node RecruitButton;

    public void InitHeroData(int heroClass, bool isFriendship)
    {
        if (!isFriendship)
            ShowSouls(heroClass);
        HeroClassNumber.Text = isFriendship ? Wording.Level(ShowFriendship(heroClass)) : $"{Player.GetGeneralSoulByClass(heroClass)}";
        RecruitButton.Active = !isFriendship && SoulTab.IsEnough(heroClass);
        HeroClassProgressBar.Node.Active = !RecruitButton.Active;
    }
}
