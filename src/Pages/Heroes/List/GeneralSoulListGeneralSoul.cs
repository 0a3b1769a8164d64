using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Heroes;

/// <summary>A row for pages that are written as scripts. Shows either the player's souls of a hero class or their friendship with it.</summary>
public sealed class GeneralSoulListGeneralSoul : HeroClassEntry
{
    /// <summary>The friendship level, or the number of souls.</summary>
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
