using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Heroes;

/// <summary>
/// A row about a hero class. Shows the player's souls of the class, or the friendship with the hero. Only used by pages that are written as scripts.
/// </summary>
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
