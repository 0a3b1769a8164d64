using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>The barracks' part of the camp page: shows the training, finishes it for gold, and moves trained soldiers to the reserve.</summary>
public sealed class CampDrill : CampPiece
{
    private const float SecondsBeforeRepeat = 6;

    public CampSquad Squad;
    public Node BarrackSoldiersInfo;
    public ProgressBar BarSoldiersSlider;
    public Label BarSoldiersTimeLabel;
    public Label BarSoldiersCurNumLabel;
    public Button BarSoldiClearCDBtn;

    /// <summary>Collects the soldiers whose training is finished. Hidden if there are none.</summary>
    public Button BarrackSoldiersResult;

    public Node GetSoldersClickEffect;

    /// <summary>Shown while nothing is being trained.</summary>
    public Button BarSoldFreeEffect;

    public RisingNumber BarrackSoliderTween;
    public RisingNumber BarrackSTween2;
    public Label CurSoldersNumber;

    private string called = "";
    private int shownTotal;

    private static bool IsTraining => BarrackSlots.GetAllBarSoliderLeftTime() >= 1;

    public void UpdateBarrack()
    {
        CurSoldersNumber.SetNumber(Recruiting.Reserve);
        var total = BarrackSlots.GetAllBarSoliderNum();
        var left = BarrackSlots.GetAllBarSoliderLeftTime();
        BarrackSoldiersResult.Node.Active = BarrackSlots.GetCanReceiveNum() > 0;
        BarrackSoldiersInfo.Active = left >= 1;
        BarSoldFreeEffect.Node.Active = left < 1;
        if (left >= 1)
            ShowTraining(total, left);
        else if (Squad.State == CampSquad.Doing.MarchingOff)
            return;
        else if (total > 0)
            Squad.Stand();
        else
            Squad.Dismiss();
    }

    public void OpenHiring()
    {
        if (House.Barrack.State is { OutputData: not 0 })
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_CAMPUI_HIRING_NEW_SOLIDER"));
        else if (House.Barrack.State != null)
            MenuManager.Instance.showPage(Const.Menu.PAGE_CAMP_BARRACK_SOLDIERS_LIST);
    }

    protected override void OnWake()
    {
        BarrackSoldiersResult.Click.Set(OnClickBarrackSoldiersNode);
        BarSoldiClearCDBtn.Click.Set(OnClearBarracksoldierCD);
        BarSoldFreeEffect.Click.Set(OpenHiring);
    }

    protected override void Follow(Following on) => on.Hear(Const.UIEvents.EVENT_CAMP_ALL_RECEIVE, OnBatchesChanged);

    private void ShowTraining(int total, int left)
    {
        if (Squad.State is not (CampSquad.Doing.MarchingIn or CampSquad.Doing.Drilling))
            Squad.MarchIn();
        if (shownTotal != total)
            BarSoldiersCurNumLabel.Text = $"{Util._T("LOC_NPC_NAME_107")} x{shownTotal = total}";
        BarSoldiersTimeLabel.SetClock(BarrackSlots.GetLongestLeftTime());
        BarSoldiersSlider.Value = House.Barrack.State!.BuildingWorkLeftTime is > 0 and var whole ? 1 - (float)left / whole : 0;
    }

    /// <summary>Called when the player has used another page to start the training of recruits or to collect trained recruits.</summary>
    private void OnBatchesChanged()
    {
        if (BarrackSlots.GetAllBarSoliderNum() == 0)
            Squad.MarchOff();
        else if (!IsTraining)
            Audio.Play(CampSounds.MarchIn);
        else if (Squad.State == CampSquad.Doing.Drilling)
            Audio.Play(CampSounds.Drill);
    }

    private void OnClickBarrackSoldiersNode()
    {
        if (!Recruiting.HasRoom() || BarrackSlots.GetCanReceiveNum() == 0)
            return;
        this.Ask(MessageId.ReqGetCampOut, Recruiting.Call(BarrackSlots.GetCanReceiveIds()), (GetCampOutAck reply) =>
        {
            if (IsTraining)
                Audio.Play(CampSounds.Drill);
            else
                Squad.MarchOff();
            ShowBarrackSfx((int)reply.Output.FirstOrDefault());
            UpdateBarrack();
        });
    }

    private void ShowBarrackSfx(int soldiers)
    {
        var extra = Bonus.OfSoldiers.ShareOf(soldiers);
        called = extra < 1 ? $"{soldiers}" : Wording.Beside($"{soldiers}", $"{soldiers - extra}+{extra}");
        GetSoldersClickEffect.ShowAnew();
        BarrackSoliderTween.Show(called);

        // After a few seconds, show the number of collected soldiers again, at the top of the screen. If the player already collected soldiers a
        // moment ago, an older delayed call is still waiting. Cancel the older call. Otherwise, both calls would show the new number, one after the
        // other.
        CancelLater(ShowBarrackSfxUp);
        CallLater(SecondsBeforeRepeat, ShowBarrackSfxUp);
    }

    private void ShowBarrackSfxUp() => BarrackSTween2.Show(called);

    private void OnClearBarracksoldierCD() => Recruiting.OfferHaste(
        this, BarrackSlots.GetSpeedUpConsumeGoalNum(), BarrackSlots.GetCanSpeedUpIds, () => this.TellGuide(Guide.EVENT_CAMP_BARRACK_SOLDIERS_CLICK_CLEAR_BTN));
}
