using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Guides the player to the page of a war. There, explains sieges with pictures, and then highlights the button that starts a practice siege.
/// </summary>
public sealed class WorldWarPageActionShowTutorial : WarPageStep
{
    public GuideBook Book;

    protected override bool SpeaksAtOnce => false;

    protected override IEnumerator<Wait> Guide()
    {
        if (!IsUp(PAGE_ASSISTANT))
        {
            MenuHelper.OpenMenu(MenuHelper.UpperMenu);
            yield return Press(PAGE_MINI_MAP, DATA_MINI_MAP_ASSISTANT_BUTTON, TakeOver(PAGE_MINI_MAP, EVENT_MINI_MAP_CLICK_ASSISTANT_BUTTON), Light.Ring);
            FoldMenus();
            MenuManager.Instance.showPage(PAGE_ASSISTANT);
        }

        yield return Press(PAGE_ASSISTANT, DATA_ASSISTANT_GO_WORLD_WAR_BUTTON, TakeOver(PAGE_ASSISTANT, EVENT_ASSISTANT_CLICK_WORLD_WAR_BUTTON));
        MenuManager.Instance.hidePage(PAGE_ASSISTANT);
        yield return TutorialWar.Show();
        yield return Read(Book);
        yield return Speak();
        yield return PressAndReport(Page, DATA_WORLD_WAR_INSTRUCTION_BUTTON, EVENT_WORLD_WAR_CLICK_INSTRUCTION_BUTTON, Light.Ring);
    }
}
