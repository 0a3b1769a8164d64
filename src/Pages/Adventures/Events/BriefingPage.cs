/*
 * Common base of the pages that describe an adventure before the player sets out. A derived page
 * calls UpdateUI to fill the labels and remember the adventure, after which the clock is renewed
 * every second. The go button calls the page's own Accept, passes the adventure on to the player's
 * adventure data and closes the page.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Adventure = Hufu.Game.State.AdvantureDataNew.EventData;

namespace Hufu.Pages.Adventures;

/// <summary>
/// Shows what an adventure is about and how long it is available. The player can then set out. The layout is in <c>content/parts/briefing.ui</c>.
/// </summary>
public abstract class BriefingPage : PopupPage
{
    public Node ColliderBtn;
    public Button CloseBtn;
    public Button GoTobtn;
    public Label TitleLabel;
    public Image ForeBg;
    public Image Emblem;
    public Image HeroPaint;
    public Label HeroName;
    public Label EvtDesc;
    public Label LastTime;

    /// <summary>
    /// Null until UpdateUI has run. Until then the clock counts as 0 and is hidden, and the go
    /// button merely closes the page.
    /// </summary>
    private Adventure? shown;

    protected static AdvantureDataNew Adventures => Player.AdvDataNew;

    protected override void _init_()
    {
        LeaveBy(ColliderBtn, CloseBtn.Node);
        GoTobtn.Click.Set(OnClickGoTobtn);
    }

    /// <summary>
    /// A derived page that overrides this must call the base method to keep the clock running.
    /// </summary>
    protected override void Follow(Following on) => on.Every(1, UpdateTime);

    protected void UpdateUI(Adventure adventure)
    {
        shown = adventure;
        TitleLabel.Text = Util._T(adventure.BaseData.Name);
        ForeBg.Texture = ResourceManager.getPaintBackground(adventure.BaseData.Background);
        Emblem.Texture = AdventureLook.Emblem(adventure);
        EvtDesc.Text = adventure.Description;
        UpdateTime();
    }

    /// <summary>Called when the player has decided to set out.</summary>
    protected abstract void Accept(Adventure adventure);

    private void UpdateTime()
    {
        var left = shown == null ? 0 : Adventures.GetEventLeftTime(shown);
        LastTime.Node.Active = left > 0;
        LastTime.SetClock(left, Util._T("LOC_UI_ADV_INQUIRING_UI_LASTTIME"));
    }

    private void OnClickGoTobtn()
    {
        if (shown != null)
        {
            // Accept runs first, while the page is still open. The adventure is then looked up
            // again by its two ids, so that the current entry is used if there is one, and the
            // remembered one otherwise.
            Accept(shown);
            Adventures.AdvEventDealWith(Adventures.getEvent(shown.WareId, shown.EventId) ?? shown, isDialogEnd: false);
        }

        Leave();
    }
}
