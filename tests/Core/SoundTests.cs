using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Core.Tests;

public sealed class SoundTests : IDisposable
{
    private readonly GameFolder folder = new();
    private readonly AudioManager manager = AudioManager.Instance;

    public SoundTests() => Audio.Source = static _ => null;

    public void Dispose()
    {
        manager.Node.DestroyNow();
        folder.Dispose();
    }

    [Fact]
    public void Screens_enter_and_leave_their_sounds_like_brackets()
    {
        manager.InitAudioBus(AudioBus.WORLD);
        manager.EnterAudioBus(AudioBus.CITY);
        manager.EnterAudioBus(AudioBus.CITY);
        manager.EnterAudioBus(AudioBus.BATTLE);
        manager.EnterAudioBus(AudioBus.MARKET);
        Assert.Equal("MARKET", Heard());
        manager.LeaveAudioBus(AudioBus.CITY);
        Assert.Equal("MARKET", Heard());
        manager.LeaveAudioBus(AudioBus.MARKET);
        Assert.Equal("CITY", Heard());
        manager.LeaveAudioBus(AudioBus.CITY);
        Assert.Equal("WORLD", Heard());
    }

    [Fact]
    public void Playing_long_brings_reminders_that_are_not_repeated_in_the_next_run()
    {
        Timer.setServerTime(1_700_000_000);
        var reminders = new List<int>();
        Preferences.Set("guanaccumulateOnlineTime", "30000");
        var reminder = PlayTimeReminder.Start("guan", isFirstOfDay: false, 5, 5, reminders.Add)!;
        for (var i = 0; i < 5990; i++)
            Frame.Step(1);
        Assert.Empty(reminders);
        for (var i = 0; i < 20; i++)
            Frame.Step(1);
        Assert.Equal([10], reminders);
        reminder.Stop();
        Assert.InRange(int.Parse(Preferences.GetText("guanaccumulateOnlineTime")), 36000, 36020);
    }

    private static string Heard()
    {
        for (var i = 0; i < 20; i++)
            Frame.Step(0.05);
        return string.Join(' ', Enum.GetNames<AudioBus>().Where(name => Audio.FindBus(name) is { Volume: > 0.5f }).Where(name => name != "NONE"));
    }
}
