using CommonEnum;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using NetMsg;

namespace Hufu.Game.Settings;

/// <summary>
/// The player's settings. Music, sounds, borders on the map and graphics quality are saved on this machine; the notification settings are saved on
/// the server.
/// </summary>
public sealed class SettingManager : Singleton<SettingManager>
{
    public const string MUSIC_ON = "MusicOn";
    public const string SOUND_ON = "SoundOn";
    public const string FORCELINE_ON = "ForceLineOn";
    public const string QUALITY_LEVEL = "QualityLevel";
    public const string QUALITY_TEST = "QualityTest";

    private const float SlowFrameRate = 22;
    private const float TestSeconds = 3;

    /// <summary>
    /// The hour at which the night ends. Between midnight and this hour, notifications are only shown if the player allows them at night.
    /// </summary>
    private const int Morning = 8;

    private Dictionary<PushType, bool> pushes = [];
    private bool isInitialised;

    public Notice<bool> OnForceLineSettingChange { get; } = new();

    public Notice<bool> OnPushOnoffChanged { get; } = new();

    public QualityPlan QualityPlanSetting { get; private set; } = QualityPlan.PLAN_MEDIUM;

    public bool MusicOn
    {
        get => IsOn(MUSIC_ON);
        set
        {
            Preferences.Set(MUSIC_ON, value ? 1 : 0);
            MusicPlayer.IsMuted = !value;
        }
    }

    public bool SoundOn
    {
        get => IsOn(SOUND_ON);
        set
        {
            Preferences.Set(SOUND_ON, value ? 1 : 0);
            Audio.IsMuted = !value;
        }
    }

    /// <summary>Whether the world map shows the borders of the countries.</summary>
    public bool ForceLineOn
    {
        get => IsOn(FORCELINE_ON);
        set
        {
            Preferences.Set(FORCELINE_ON, value ? 1 : 0);
            OnForceLineSettingChange.Raise(value);
        }
    }

    /// <summary>Applies the saved settings. Further calls do nothing.</summary>
    public void Init()
    {
        if (isInitialised)
            return;
        isInitialised = true;
        ChangeQualityPlan((QualityPlan)Preferences.GetInt(QUALITY_LEVEL, (int)FirstPlan()));
        MusicPlayer.IsMuted = !MusicOn;
        Audio.IsMuted = !SoundOn;
        OnForceLineSettingChange.Raise(ForceLineOn);
    }

    public void ChangeQualityPlan(QualityPlan plan)
    {
        UseQualityPlan(plan);
        Preferences.Set(QUALITY_LEVEL, (int)QualityPlanSetting);
    }

    /// <summary>Changes the graphics quality without saving it.</summary>
    public void UseQualityPlan(QualityPlan plan)
    {
        QualityPlanSetting = (QualityPlan)Math.Clamp((int)plan, (int)QualityPlan.PLAN_LOW, (int)QualityPlan.PLAN_HIGH);
        (Quality.Samples, Quality.ShadowSize, Quality.MostLines) = QualityPlanSetting switch
        {
            QualityPlan.PLAN_LOW => (1, 0, 720),
            QualityPlan.PLAN_MEDIUM => (2, 1024, int.MaxValue),
            _ => (4, 2048, int.MaxValue),
        };
    }

    /// <summary>
    /// Measures the frame rate for a few seconds and lowers the graphics quality on slow machines. Does this only once per installation.
    /// </summary>
    public IEnumerator<Wait> DetectQuality()
    {
        if (Preferences.Has(QUALITY_TEST))
            yield break;
        yield return Wait.Seconds(1);
        var start = Time.RealNow;
        var firstFrame = Time.FrameCount;
        yield return Wait.RealSeconds(TestSeconds);
        var rate = (Time.FrameCount - firstFrame) / (Time.RealNow - start);
        if (rate < SlowFrameRate)
            ChangeQualityPlan(QualityPlan.PLAN_LOW);
        Preferences.Set(QUALITY_TEST, 1);
        Log.Info($"Detect FPS {rate:0.0}, use Quality {QualityPlanSetting}");
    }

    /// <summary>Requests the notification settings from the server.</summary>
    public void ReqPushSrttings() => NetManager.Instance.send(
        Const.Server.OnlineServer,
        NetRpc.Create(MessageId.ReqGetPushSet, null, (NetMessage answer) => TakePushSettings(answer)));

    /// <summary>Changes a notification setting here and on the server. Turning all notifications off also turns off those at night.</summary>
    public void UpdatePushSetting(PushType type, bool isOn)
    {
        pushes[type] = isOn;
        var change = new ReqPushSet();
        change.Pushset.Add(new PushSet { Id = (uint)type, OnOff = isOn });
        NetManager.Instance.send(Const.Server.OnlineServer, NetMessage.Create(MessageId.ReqPushSet, change));
        if (type is PushType.PushOnOff or PushType._0To8)
            SetSDKPushOnoFF();
        if (type != PushType.PushOnOff)
            return;
        OnPushOnoffChanged.Raise(isOn);
        if (!isOn)
            UpdatePushSetting(PushType._0To8, false);
    }

    public bool GetPushSetting(PushType type) =>
        pushes.GetValueOrDefault(PushType.PushOnOff, true) && pushes.GetValueOrDefault(type, true);

    /// <summary>Passes the notification settings to the platform, which shows notifications while the game is closed.</summary>
    public void SetSDKPushOnoFF() =>
        PlatformSDK.Instance.SetRemoteNotificationEnabled(GetPushSetting(PushType.PushOnOff), GetPushSetting(PushType._0To8));

    /// <summary>Returns whether a notification of this type may be shown at this local time.</summary>
    public bool CanPush(PushType type, DateTime time) =>
        GetPushSetting(type) && (time.Hour >= Morning || GetPushSetting(PushType._0To8));

    /// <summary>Returns the default quality. A small screen usually means a slow machine.</summary>
    private static QualityPlan FirstPlan() => Machine.Display is (< 1920, _) or (_, < 1080) ? QualityPlan.PLAN_LOW : QualityPlan.PLAN_MEDIUM;

    private static bool IsOn(string key) => Preferences.GetInt(key, 1) == 1;

    private void TakePushSettings(NetMessage answer)
    {
        if (Util.BodyOf<ReqPushSet>(answer) is not { } settings)
            return;
        var known = new Dictionary<PushType, bool>();
        foreach (var push in settings.Pushset)
            known[(PushType)push.Id] = push.OnOff;
        pushes = known;
        SetSDKPushOnoFF();
    }
}
