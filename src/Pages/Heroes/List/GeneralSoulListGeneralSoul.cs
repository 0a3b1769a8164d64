using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Heroes;

/// <summary>
/// A row that shows how many souls of a hero the player has collected, or the player's friendship with the hero. With enough souls, the player can
/// recruit the hero. Meant for pages written in Lua. Their layouts can include this row as the part "hero-bond".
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
