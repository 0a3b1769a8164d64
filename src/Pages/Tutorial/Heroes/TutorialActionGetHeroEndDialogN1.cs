using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The hero who was just won has a word.</summary>
public sealed class TutorialActionGetHeroEndDialogN1 : TutorialActionDialog
{
    /// <summary>His name only stands in the lines: others speak them.</summary>
    public bool IsLable { get; set; }

    public override void Init(TutorialControllerBase controller)
    {
        base.Init(controller);
        HeroId = Util.GetTutorialVisitHero();
        if (!IsLable)
            Paint = Array.ConvertAll(Paint, speaker => speaker == "hero" ? $"hero{HeroId}" : speaker);
    }
}
