/*
 * Checks how the player's settings are saved, applied and derived from one another. A second
 * SettingManager plays the part of the next start, frames of a fixed length stand for a slow
 * machine, and Notifier records what the platform is told about notifications. Dispose resets the
 * static mute switches, which other tests share.
 */
using CommonEnum;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Settings;

namespace Hufu.Core.Tests;

public sealed class SettingTests : IDisposable
{
    private readonly GameFolder folder = new();
    private readonly SettingManager settings = new();

    public void Dispose()
    {
        MusicPlayer.IsMuted = Audio.IsMuted = false;
        folder.Dispose();
    }

    [Fact]
    public void Settings_are_kept_until_the_next_start()
    {
        settings.Init();
        Assert.False(MusicPlayer.IsMuted);
        settings.MusicOn = false;
        // The value 7 comes back as PLAN_HIGH at the next start.
        settings.ChangeQualityPlan((QualityPlan)7);
        // The sound is turned on by hand, so only the Init of the next manager can mute it again.
        MusicPlayer.IsMuted = false;
        var next = new SettingManager();
        next.Init();
        Assert.True(MusicPlayer.IsMuted);
        Assert.Equal((false, true, QualityPlan.PLAN_HIGH), (next.MusicOn, next.SoundOn, next.QualityPlanSetting));
    }

    /// <summary>
    /// Frames of 0.1 seconds are 10 per second and lead to the low plan. Frames of 0.02 seconds are
    /// 50 per second and lead to the medium one.
    /// </summary>
    [Theory]
    [InlineData(0.1, QualityPlan.PLAN_LOW)]
    [InlineData(0.02, QualityPlan.PLAN_MEDIUM)]
    public void A_slow_machine_draws_less(double frame, QualityPlan plan)
    {
        var test = GameApp.StartCoroutine(settings.DetectQuality());
        while (!test.IsDone)
            Frame.Step(frame);
        Assert.Equal(plan, settings.QualityPlanSetting);
    }

    [Fact]
    public void Turning_notifications_off_also_turns_off_those_at_night()
    {
        var platform = new Notifier();
        PlatformSDK.Initialize(platform);
        // One minute before eight is still night. A minute later the push is allowed, so the end
        // of the night is exclusive.
        var night = new DateTime(2024, 5, 1, 7, 59, 0);
        Assert.True(settings.CanPush(PushType.Guild, night));
        settings.UpdatePushSetting(PushType._0To8, false);
        Assert.False(settings.CanPush(PushType.Guild, night));
        Assert.True(settings.CanPush(PushType.Guild, night.AddMinutes(1)));
        settings.UpdatePushSetting(PushType.PushOnOff, false);
        // Turning notifications on again does not bring back those at night.
        settings.UpdatePushSetting(PushType.PushOnOff, true);
        Assert.False(settings.GetPushSetting(PushType._0To8));
        // Three changes give four reports, because turning everything off also turns off the night
        // setting, which reports once more.
        Assert.Equal([(true, false), (false, false), (false, false), (true, false)], platform.Told);
    }

    private sealed class Notifier : PlatformSDK
    {
        public List<(bool Enabled, bool AtNight)> Told { get; } = [];

        public override int SourceId => 0;

        public override int PlatformId => 0;

        public override void SetRemoteNotificationEnabled(bool enabled, bool nightEnabled) => Told.Add((enabled, nightEnabled));

        public override void Login(bool auto, LoginCallback callback)
        {
        }
    }
}
