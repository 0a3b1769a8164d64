using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the hero who has just joined speaks to the player.</summary>
public sealed class TutorialActionGetHeroEndDialogN1 : TutorialActionDialog
{
    /// <summary>Has no effect. The dialog has the same speakers whether the value is true or false.</summary>
    public bool IsLable { get; set; }

    public override void Init(TutorialControllerBase controller)
    {
        base.Init(controller);
        HeroId = Util.GetTutorialVisitHero();
        if (!IsLable)
            Paint = Array.ConvertAll(Paint, speaker => speaker == "hero" ? $"hero{HeroId}" : speaker);
    }
}
