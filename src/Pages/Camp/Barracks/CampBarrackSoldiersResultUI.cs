using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Camp;

/// <summary>
/// Shows how many soldiers the barracks have trained. The OK button moves these soldiers to the reserve. This page is only used with servers whose
/// barracks train one batch of soldiers at a time.
/// </summary>
public sealed class CampBarrackSoldiersResultUI : PopupPage
{
    public Label SoldiersLabel;
    public Button OKButton;
    public Node ColliderObject;

    protected override void _init_()
    {
        LeaveBy(ColliderObject);
        OKButton.Click.Set(() => this.Ask(MessageId.ReqGetCampOut, Recruiting.Call([]), OnGetCampOutAck));
    }

    protected override void _prepare_() => SoldiersLabel.SetNumber(House.Barrack.State?.OutputData ?? 0);

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.DATA_CAMP_BARRACK_RESULT_OK_BUTTON, OKButton);
        this.TellGuide(Guide.EVENT_CAMP_BARRACK_SOLDIERS_RESULT_SHOW_END);
    }

    private void OnGetCampOutAck()
    {
        this.TellGuide(Guide.EVENT_CAMP_BARRACK_RESULT_CLICK_OK_BTN);
        Leave();
    }
}
