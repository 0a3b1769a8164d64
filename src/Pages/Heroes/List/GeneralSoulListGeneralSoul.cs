using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Heroes;

/// <summary>A row for pages written as scripts: it shows either the souls of a class or the friendship with it.</summary>
public sealed class GeneralSoulListGeneralSoul : HeroClassEntry
{
    /// <summary>The level of the friendship, or the number of souls.</summary>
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
