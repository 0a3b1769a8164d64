using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player enters a name, but can't choose between a male and a female ruler. The ruler is always male.</summary>
public sealed class CreatePlayerActionNameN2 : CreatePlayerAction
{
    public override void Init(TutorialControllerBase controller)
    {
        Events.Of(ConfirmButton).Click.Set(OnClickConfirmButton);
        LastNameInput.Suggest(Util._T("LOC_UI_TUTORIAL_NAME_SAMPLE"));
        base.Init(controller);
    }
}
