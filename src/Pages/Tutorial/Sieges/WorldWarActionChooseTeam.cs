using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The player is led in, with his team if he hasn't sent it yet. Nothing is reported.</summary>
public sealed class WorldWarActionChooseTeam : WarPageStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return SendTeam();
        yield return Lead(Page, DATA_WORLD_WAR_ENTER_BUTTON, TakeOver(Page, EVENT_WORLD_WAR_CLICK_ENTER_BUTTON));
    }
}
