using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player only enters a name. The ruler is male.</summary>
public sealed class CreatePlayerActionNameN2 : CreatePlayerAction
{
    public override void Init(TutorialControllerBase controller)
    {
        Events.Of(ConfirmButton).Click.Set(OnClickConfirmButton);
        LastNameInput.Suggest(Util._T("LOC_UI_TUTORIAL_NAME_SAMPLE"));
        base.Init(controller);
    }
}
