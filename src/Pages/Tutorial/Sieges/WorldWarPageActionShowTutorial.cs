using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// By way of the adviser to the page of a war, which is explained with pictures, and to the button behind which its lesson waits. The war is
/// only a drill, as its page says: he sees real ones on the way.
/// </summary>
public sealed class WorldWarPageActionShowTutorial : WarPageStep
{
    private const string Offer = "TutorialSiegeOffer";

    public GuideBook Book;

    protected override IEnumerator<Wait> Guide()
    {
        if (WorldData.Instance.Drill == null || !IsUp(Page))
            yield return Wait.For(OpeningPage());
        yield return Wait.For(SendingTeam());
        yield return PressAndReport(Page, DATA_WORLD_WAR_ENTER_BUTTON, EVENT_WORLD_WAR_CLICK_INSTRUCTION_BUTTON);
        MenuManager.Instance.showPage(Offer);
    }

    private IEnumerator<Wait> OpeningPage()
    {
        if (!IsUp(Const.Menu.PAGE_ASSISTANT))
        {
            MenuHelper.OpenMenu(MenuHelper.UpperMenu);
            yield return Press(Const.Menu.PAGE_MINI_MAP, DATA_MINI_MAP_ASSISTANT_BUTTON, TakeOver(Const.Menu.PAGE_MINI_MAP, EVENT_MINI_MAP_CLICK_ASSISTANT_BUTTON), Light.Ring);
            FoldMenus();
            MenuManager.Instance.showPage(Const.Menu.PAGE_ASSISTANT);
        }

        yield return Press(Const.Menu.PAGE_ASSISTANT, DATA_ASSISTANT_GO_WORLD_WAR_BUTTON, TakeOver(Const.Menu.PAGE_ASSISTANT, EVENT_ASSISTANT_CLICK_WORLD_WAR_BUTTON));
        MenuManager.Instance.hidePage(Const.Menu.PAGE_ASSISTANT);
        yield return TutorialWar.Show();

        // The lines would lie over the book.
        Hush();
        yield return Read(Book);
    }
}
