using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the hero who has just joined speaks to the player.</summary>
public sealed class TutorialActionGetHeroEndDialogN1 : TutorialActionDialog
{
    /// <summary>
    /// Whether other people speak in this dialog, instead of the hero who has just joined. The hero's name is then inserted into their text.
    /// </summary>
    public bool IsLable { get; set; }

    public override void Init(TutorialControllerBase controller)
    {
        base.Init(controller);
        HeroId = Util.GetTutorialVisitHero();
        if (!IsLable)
            Paint = Array.ConvertAll(Paint, speaker => speaker == "hero" ? $"hero{HeroId}" : speaker);
    }
}
