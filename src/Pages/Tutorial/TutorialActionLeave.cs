using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Ends a page that is only an aside, such as one in a battle: the row of the tutorial that led there goes on.</summary>
public sealed class TutorialActionLeave : TutorialActionBase
{
    public override void Show() => IsBroken = true;
}
