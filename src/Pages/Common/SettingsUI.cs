using CommonEnum;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Settings;
using Hufu.Game.Startup;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Common;

/// <summary>
/// Settings for sound, graphics and notifications, and buttons for leaving the game. The account is on <see cref="SettingsAccountPage"/>.
/// </summary>
/// <remarks>
/// Switches take effect at once. A new graphics quality requires a return to the login screen, so the player is asked to confirm it when the page
/// closes.
/// </remarks>
public sealed class SettingsUI : PopupPage
{
    public Node ColliderBackground;
    public Button CloseBtn;
    public UIButtonName[] Tabs;

    /// <summary>The content of each tab.</summary>
    public Node[] Pages;

    public SettingItem MusicBtn;
    public SettingItem SoundBtn;
    public SettingItem ForceLineBtn;
    public UIButtonName[] QualityButtons;

    /// <summary>The switches for notifications. Hidden if the platform can't send any.</summary>
    public Node News;

    /// <summary>
    /// Backgrounds and descriptions of the general settings. Hidden if the page also shows switches for notifications, because these switches need
    /// the space.
    /// </summary>
    public Node Rows;

    /// <summary>Where <see cref="MakeRoom"/> puts the general settings.</summary>
    public Node[] Spots;

    public Node Quality;
    public Node QualitySpot;

    /// <summary>The switches for the different kinds of notifications, in the same order as in <see cref="PushType"/>.</summary>
    public SettingItem[] PushItems;

    /// <summary>Turns all notifications on or off.</summary>
    public SettingItem PushButton;

    public SettingItem PushTime;
    public Button SeeNoticeBtn;
    public Button ReturnBtn;
    public Button QuitBtn;

    private QualityPlan chosen;

    private static SettingManager Settings => SettingManager.Instance;

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, "settings_in");
        LeaveBy(ColliderBackground, CloseBtn.Node);
        SeeNoticeBtn.Click.Set(static () => MenuManager.Instance.showPage(PAGE_NOTICE));
        ReturnBtn.Click.Set(Return);
        QuitBtn.Click.Set(Quit);
        MusicBtn.OnClick += static (_, isOn) => Settings.MusicOn = isOn;
        SoundBtn.OnClick += static (_, isOn) => Settings.SoundOn = isOn;
        ForceLineBtn.OnClick += static (_, isOn) => Settings.ForceLineOn = isOn;
        PushButton.Init(PushType.PushOnOff, ChangePush);
        PushTime.Init(PushType._0To8, ChangePush);
        for (var i = 0; i < PushItems.Length; i++)
            PushItems[i].Init(KindOf(i), ChangePush);
        UIButtonName.LetChoose(Tabs, ShowTab);
        UIButtonName.LetChoose(QualityButtons, plan => ShowQuality((QualityPlan)plan));
        ShowTab(0);
    }

    protected override void _prepare_()
    {
        ShowQuality(Settings.QualityPlanSetting);
        MusicBtn.Refresh(Settings.MusicOn);
        SoundBtn.Refresh(Settings.SoundOn);
        ForceLineBtn.Refresh(Settings.ForceLineOn);
        News.Active = PlatformSDK.Instance.CheckFlag(PlatformSDK.FlagType.NOTIFICATIONS);
        Rows.Active = !News.Active;
        if (News.Active)
            MakeRoom();
        ShowPushes();
    }

    /// <summary>Moves the general settings together at the top, so that the switches for notifications fit below them.</summary>
    private void MakeRoom()
    {
        foreach (var (setting, spot) in ((SettingItem[])[MusicBtn, SoundBtn, ForceLineBtn]).Zip(Spots))
            setting.Node.LocalPosition = spot.LocalPosition;
        Quality.LocalPosition = QualitySpot.LocalPosition;
    }

    /// <summary>Shows the state of the notification switches. They are grayed out while all notifications are turned off.</summary>
    private void ShowPushes()
    {
        var isOn = Settings.GetPushSetting(PushType.PushOnOff);
        PushButton.Refresh(isOn);
        Show(PushTime, PushType._0To8);
        for (var i = 0; i < PushItems.Length; i++)
            Show(PushItems[i], KindOf(i));

        void Show(SettingItem item, PushType type)
        {
            item.Refresh(Settings.GetPushSetting(type));
            item.SetGray(!isOn);
        }
    }

    private void ChangePush(PushType type, bool isOn)
    {
        Settings.UpdatePushSetting(type, isOn);
        ShowPushes();
    }

    private static PushType KindOf(int place) => PushType.NewAdvTimes + place;

    private void ShowTab(int tab)
    {
        UIButtonName.MarkChosen(Tabs, tab);
        for (var i = 0; i < Pages.Length; i++)
            Pages[i].Active = i == tab;
    }

    private void ShowQuality(QualityPlan plan)
    {
        chosen = plan;
        UIButtonName.MarkChosen(QualityButtons, (int)plan);
    }

    protected override void Leave()
    {
        if (chosen == Settings.QualityPlanSetting)
        {
            base.Leave();
            return;
        }

        MenuHelper.ShowMessageBoxConfirmPage(Util._T("LOC_UI_COMMON_RESTART"), isYes =>
        {
            if (isYes)
                Return();
            else
                base.Leave();
        });
    }

    private void Return()
    {
        if (chosen != Settings.QualityPlanSetting)
            Settings.ChangeQualityPlan(chosen);
        GameInitializer.BackToLoginUI(force: false);
    }

    private void Quit()
    {
        base.Leave();
        PlatformSDK.Instance.Quit(static isSure =>
        {
            if (isSure)
                GameWindow.Close();
        });
    }
}
