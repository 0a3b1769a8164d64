using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Heroes;

/// <summary>Shows the player's progress in recruiting a hero, or their friendship with the hero. Intended for pages written in Lua.</summary>
public sealed class GeneralSoulListGeneralSoul : HeroClassEntry
{
    public Label HeroClassNumber;
    public Node RecruitButton;

    public void InitHeroData(int heroClass, bool isFriendship)
    {
        if (isFriendship)
        {
            var level = ShowFriendship(heroClass);
            HeroClassNumber.Text = Wording.Level(level);
        }
        else
        {
            ShowSouls(heroClass);
            HeroClassNumber.Text = $"{Player.GetGeneralSoulByClass(heroClass)}";
        }

        RecruitButton.Active = !isFriendship && SoulTab.IsEnough(heroClass);
        HeroClassProgressBar.Node.Active = !RecruitButton.Active;
    }
}
