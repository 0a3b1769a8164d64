using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The hero who has just joined speaks to the player.</summary>
public sealed class TutorialActionGetHeroEndDialogN1 : TutorialActionDialog
{
    /// <summary>Whether other people speak the lines. The hero's name then only appears in the text.</summary>
    public bool IsLable { get; set; }

    public override void Init(TutorialControllerBase controller)
    {
        base.Init(controller);
        HeroId = Util.GetTutorialVisitHero();
        if (!IsLable)
            Paint = Array.ConvertAll(Paint, speaker => speaker == "hero" ? $"hero{HeroId}" : speaker);
    }
}
