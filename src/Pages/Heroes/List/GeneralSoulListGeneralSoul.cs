using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Shows how many souls of a hero the player has, or the player's friendship with the hero. Souls can be exchanged for the hero. Pages written in Lua
/// can include this component as the part "hero-bond".
/// </summary>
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
