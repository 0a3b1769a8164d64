using CommonEnum;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Settings;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>The progress of a building's upgrade, shown beside the building.</summary>
public sealed class CampUILevelUpInfo : Component
{
    public ProgressBar LeftTimeProgressBar;
    public Label LeftTimeLabel;

    /// <summary>Offers to finish the upgrade for gold.</summary>
    public Button ClearCDButton;

    public Label CurrentLevel;
    public Label NextLevel;

    private House house;
    private float totalTime;

    /// <summary>Shows an upgrade that has just started. Also schedules a notification that tells the player when the upgrade is finished.</summary>
    public void Init(CampType kind)
    {
        house = new House(kind);
        totalTime = house.Row?.LevelUpTime ?? int.MaxValue;
        CurrentLevel.Text = Wording.Level(house.Level);
        NextLevel.Text = Wording.Level(house.Level + 1);
        UpdateInfo();
        Push();
    }

    protected override void OnWake() => ClearCDButton.Click.Set(() =>
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CAMP_CLEARCD, new Const.ClearCDByCampType(house.Kind)));

    protected override void OnUpdate() => UpdateInfo();

    private void UpdateInfo()
    {
        if (house.State == null)
            return;
        LeftTimeProgressBar.Value = 1 - House.Camp.GetLeftTimeInMi(house.Kind) / (1000 * totalTime);
        LeftTimeLabel.SetClock(house.LeftTime);
    }

    /// <summary>Asks the operating system to notify the player when the upgrade is finished.</summary>
    private void Push()
    {
        var time = Timer.Now.AddSeconds(house.LeftTime);
        if (!SettingManager.Instance.CanPush(PushType.Camp, time))
            return;
        PlatformSDK.Instance.CancelPush(house.PushId);
        PlatformSDK.Instance.PushLocalNotification(
            house.PushId, time, Util.Fill("LOC_PUSH_EVENT_TYPE_CAMP_LEVEL_UP", house.Name, house.Level + 1), Util._T("LOC_PUSH_TITLE_CAMP_UPGRADE"));
    }
}
