using Hufu.Engine;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Announces the quests.</summary>
public sealed class ChooseFirstQuestActionUnlockN1 : WayStep
{
    private const int Quests = 1;

    protected override IEnumerator<Wait> Guide()
    {
        var closed = When(PAGE_UNLOCK_NEW_FUNCTION, EVENT_UNLOCK_NEW_FUNCTION_UI_HIDE);
        Pages.showPage(PAGE_UNLOCK_NEW_FUNCTION, Quests);
        yield return closed;
    }
}
