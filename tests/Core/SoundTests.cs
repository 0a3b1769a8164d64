/*
 * Checks which audio bus is heard as screens open and close, when reminders about long play
 * appear, and how a hero's voice lowers the other sounds. Heard lets the buses fade for one second
 * of game time and then names the loud ones. Wave builds the silent clips that the last test puts
 * into a bundle. Dispose destroys the nodes of both sound managers, so that no test inherits the
 * buses of another.
 */
using System.IO.Compression;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;
using Hufu.Tests.Shared;

namespace Hufu.Core.Tests;

public sealed class SoundTests : IDisposable
{
    private readonly GameFolder folder = new();
    private readonly AudioManager manager = AudioManager.Instance;

    public void Dispose()
    {
        // Existing is null in a test where no hero has spoken.
        HeroUISounds.Existing?.Node.DestroyNow();
        AudioManager.Instance.Node.DestroyNow();
        folder.Dispose();
    }

    [Fact]
    public void Leaving_a_screen_brings_back_the_sounds_of_the_screen_below_it()
    {
        manager.InitAudioBus(AudioBus.WORLD);
        manager.EnterAudioBus(AudioBus.CITY);
        // Entering the same bus twice counts once: a single leave further down is enough to return
        // to WORLD.
        manager.EnterAudioBus(AudioBus.CITY);
        manager.EnterAudioBus(AudioBus.BATTLE);
        manager.EnterAudioBus(AudioBus.MARKET);
        Assert.Equal("MARKET", Heard());
        // Leaving a bus that was not entered changes nothing.
        manager.LeaveAudioBus(AudioBus.SHOP);
        Assert.Equal("MARKET", Heard());
        manager.LeaveAudioBus(AudioBus.MARKET);
        // CITY is heard again and not BATTLE, although BATTLE was entered between CITY and MARKET.
        Assert.Equal("CITY", Heard());
        manager.LeaveAudioBus(AudioBus.CITY);
        Assert.Equal("WORLD", Heard());

        manager.EnterAudioBus(AudioBus.FEAST);
        manager.EnterAudioBus(AudioBus.MAP);
        // FEAST is left while MAP lies above it. MAP stays audible, and leaving it later leads to
        // WORLD and not back to FEAST.
        manager.LeaveAudioBus(AudioBus.FEAST);
        Assert.Equal("MAP", Heard());
        manager.LeaveAudioBus(AudioBus.MAP);
        Assert.Equal("WORLD", Heard());
    }

    [Fact]
    public void Playing_long_brings_reminders_that_are_not_repeated_in_the_next_run()
    {
        Timer.setServerTime(1_700_000_000);
        var reminders = new List<int>();
        // The stored 30,000 seconds and 5,990 frames of one second make 35,990, just short of ten
        // hours. The next 20 frames pass 36,000 and bring the reminder for 10. The mark of five
        // hours was passed before this run, so it brings none.
        Preferences.Set("guanaccumulateOnlineTime", "30000");
        var reminder = PlayTimeReminder.Start("guan", isFirstOfDay: false, 5, 5, reminders.Add)!;
        for (var i = 0; i < 5990; i++)
            Frame.Step(1);
        Assert.Empty(reminders);
        for (var i = 0; i < 20; i++)
            Frame.Step(1);
        Assert.Equal([10], reminders);
        reminder.Stop();
        // Stop leaves the new total in the preferences, from which the next run goes on counting.
        Assert.InRange(int.Parse(Preferences.GetText("guanaccumulateOnlineTime")), 36000, 36020);
    }

    [Fact]
    public void Clips_of_the_content_are_played_by_name_and_heroes_speak_over_them()
    {
        using (var bundle = ZipFile.Open(Path.Combine(Utility.PackageFolder, "resources.bundle"), ZipArchiveMode.Create))
        {
            foreach (var path in new[] { "Sounds/2058.wav", "HeroUISounds/oath.wav" })
            {
                using var entry = bundle.CreateEntry(path).Open();
                entry.Write(Wave(0.2));
            }
        }

        using var content = new MadeUpContent { Sounds = new BundledContent().FindSound };
        Assert.NotNull(Audio.Play(Const.SoundEffect.BTN_CLICK));
        // A name without a clip gives null and no exception.
        Assert.Null(Audio.Play("nothing"));

        HeroSoundUISoundTable.Instance.add(new HeroSoundUISoundData { HeroID = 1, Type = "BATTLE_START", Sound = "oath" });
        HeroUISounds.Play(1, "BATTLE_START", is3D: false);
        Assert.True(HeroUISounds.IsPlaying(1, "BATTLE_START"));
        Assert.Equal(0.5f, Audio.Volume);
        // The volume of the other sounds returns to 1 by itself when the clip of 0.2 seconds has
        // ended.
        GameFolder.StepUntil(() => Audio.Volume == 1);
        HeroUISounds.Play(1, "BATTLE_START", is3D: false);
        // Stopping the voice early must also bring the volume back.
        HeroUISounds.StopAll();
        GameFolder.StepUntil(() => Audio.Volume == 1);
        // Hero 2 has no row in the table, so nothing is played and nothing is lowered.
        HeroUISounds.Play(2, "BATTLE_START", is3D: false);
        Assert.Equal(1, Audio.Volume);
        AssetBundleManager.UnloadAssetBundle("resources");
    }

    /// <summary>Makes a silent wave file.</summary>
    private static byte[] Wave(double seconds)
    {
        // For 0.2 seconds this gives 1,600 samples of two bytes, so 3,200 bytes of data and a RIFF
        // size of 3,236.
        var samples = (int)(8000 * seconds);
        using var memory = new MemoryStream();
        using var file = new BinaryWriter(memory);
        file.Write("RIFF"u8);
        file.Write(36 + samples * 2);
        file.Write("WAVEfmt "u8);
        // BinaryWriter puts the low byte first, so one int can hold two 16-bit fields. 0x10001 is
        // format 1 (PCM) with one channel, and 0x100002 is a block of 2 bytes with 16 bits per
        // sample. The 16 is the length of this header part, followed by the sample rate and the
        // bytes per second.
        foreach (var word in new[] { 16, 0x10001, 8000, 16000, 0x100002 })
            file.Write(word);
        file.Write("data"u8);
        file.Write(samples * 2);
        file.Write(new byte[samples * 2]);
        return memory.ToArray();
    }

    private static string Heard()
    {
        for (var i = 0; i < 20; i++)
            Frame.Step(0.05);
        // Two loud buses would be joined by a space and fail the comparison, so a test also
        // notices a bus that was not silenced.
        return string.Join(' ', Enum.GetNames<AudioBus>().Where(name => Audio.FindBus(name) is { Volume: > 0.5f }).Where(name => name != "NONE"));
    }
}
