/*
 * Plays sounds and music without a device and checks the samples that Audio.Mix writes. Audio and
 * MusicPlayer.Main are static, so the constructor registers the groups "click" and "bell", and
 * Dispose stops playback and resets volumes and mutes for the next test. Time passes for the
 * sounds as a test calls Frame.Step. Hear then reads the present loudness of both sides, which
 * works at any moment because the test sound has one constant level.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Tests.Shared;

namespace Hufu.Tests.Services;

/// <summary>Tests the samples that the mixer sends to the audio device.</summary>
public sealed class AudioTests : IDisposable
{
    private const int Second = SoundFiles.Rate;

    private readonly Node root = new("root");
    private readonly MadeUpContent content;

    public AudioTests()
    {
        // One second at a constant half of full level. A voice at full volume is therefore heard
        // as 0.5 wherever it stands, and other volumes simply scale that.
        var half = Sound.Read(SoundFiles.Wave([.. Enumerable.Repeat((short)(short.MaxValue / 2), Second)]), "half");
        content = new MadeUpContent { Sounds = name => name == "missing" ? null : new Loading<Sound>(half) };
        Audio.Add("click", new SoundGroup { Clips = ["half"], Limit = 3 });
        Audio.AddBus("CITY");
        // Near and Far span 100 units, which the test of sounds in the world uses: at 110 the bell
        // is silent.
        Audio.Add("bell", new SoundGroup { Clips = ["half"], Bus = "CITY", Near = 10, Far = 110 });
        root.Add<AudioListener>();
    }

    public void Dispose()
    {
        MusicPlayer.Main.Stop();
        foreach (var name in new[] { "click", "bell" })
            Audio.Stop(name);
        Audio.Volume = 1;
        Audio.IsMuted = false;
        MusicPlayer.MasterVolume = 1;
        MusicPlayer.IsMuted = false;
        // Gives the stopped voices two frames before the group and the content that they play from
        // are taken away.
        Frame.Step(0.1);
        Frame.Step(0.1);
        Audio.Remove("click");
        root.DestroyNow();
        content.Dispose();
    }

    /// <summary>
    /// The clip lasts one second, so double pitch ends it after 0.5 s and a delay of 0.5 s after
    /// 1.5 s. In tenths that is 5, 10 and 15, each allowed to come one frame late.
    /// </summary>
    [Fact]
    public void A_sound_reports_its_end_after_its_length_pitch_and_delay()
    {
        var ended = new List<string>();
        Audio.Play("click")!.Finished += () => ended.Add("plain");
        Audio.Play("click", pitch: 2)!.Finished += () => ended.Add("high");
        Audio.Play("click", delay: 0.5f)!.Finished += () => ended.Add("late");
        var times = new List<int>();
        for (var tenth = 1; tenth <= 17; tenth++)
        {
            Frame.Step(0.1);
            // Adds the current tenth once for each sound that ended in this step, so times and
            // ended stay parallel.
            times.AddRange(Enumerable.Repeat(tenth, ended.Count - times.Count));
        }

        Assert.Equal(["high", "plain", "late"], ended);
        Assert.All(times.Zip([5, 10, 15]), pair => Assert.InRange(pair.First, pair.Second, pair.Second + 1));
        Assert.Null(Audio.Play("missing"));
    }

    [Fact]
    public void A_new_sound_reuses_an_ended_one_s_voice_and_plays_from_its_start()
    {
        Audio.PlayAndForget("click");
        var loudness = Hear().Left;
        Assert.True(loudness > 0);
        Audio.Stop("click");
        Frame.Step(0.1);

        // The second playback may allocate nothing on this thread, which holds only if the voice
        // stopped above is used again. The frame after the stop has to come first.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Audio.PlayAndForget("click");
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Frame.Step(0.3);
        Assert.Equal(loudness, Hear().Left, 3);
    }

    /// <summary>
    /// The sound plays 0.6 s, then pauses for 1.5 s, longer than it has left. After the pause 0.9 s
    /// are played and it still runs; the next step passes its full second.
    /// </summary>
    [Fact]
    public void A_paused_sound_goes_on_where_it_stood()
    {
        var isOver = false;
        var voice = Audio.Play("click")!;
        voice.Finished += () => isOver = true;
        Frame.Step(0.3);
        Frame.Step(0.3);
        voice.IsPaused = true;
        for (var i = 0; i < 5; i++)
            Frame.Step(0.3);
        Assert.Equal(0, Hear().Left, 3);
        Assert.False(isOver);
        voice.IsPaused = false;
        Frame.Step(0.3);
        Assert.False(isOver);
        Frame.Step(0.3);
        Assert.True(isOver);
    }

    [Fact]
    public void Volumes_multiply_and_move()
    {
        Audio.Play("bell", volume: 0.5f);
        // The clip's 0.5 times the volume 0.5 gives 0.25, and a main volume of 0.5 halves it again
        // to 0.125.
        Assert.Equal((0.25f, 0.25f), Hear());
        Audio.Volume = 0.5f;
        Assert.Equal((0.125f, 0.125f), Hear());
        Audio.Volume = 1;
        Audio.FindBus("CITY")!.FadeTo(0, 0.4f);
        Frame.Step(0.2);
        // Halfway through the fade of 0.4 s the bus stands at a half: 0.25 × 0.5 = 0.125.
        Assert.Equal(0.125f, Hear().Left, 2);
        Frame.Step(0.2);
        Assert.Equal(0, Hear().Left, 3);
        // Opens the bus again, so that the silence below can come only from muting.
        Audio.FindBus("CITY")!.Volume = 1;
        Audio.IsMuted = true;
        Assert.Equal(0, Hear().Left, 3);
    }

    [Fact]
    public void A_sound_in_the_world_comes_from_its_place()
    {
        var cart = new Node("cart", root) { LocalPosition = new Vector3(-5, 0, 0) };
        var voice = Audio.PlayOn("bell", cart)!;
        var (left, right) = Hear();
        Assert.True(left > right && right > 0);
        // At 60 the cart is halfway between Near and Far, so the bell is weaker than the full 0.5
        // and now louder on the right.
        cart.LocalPosition = new Vector3(60, 0, 0);
        (left, right) = Hear();
        Assert.True(right > left && right < 0.5f);
        // The newer listener takes over and is 440 units from the cart, beyond Far. When it is
        // destroyed, the first listener hears the same loudness as before.
        new Node("other", root) { LocalPosition = new Vector3(500, 0, 0) }.Add<AudioListener>();
        Assert.Equal(0, Hear().Right, 3);
        root.Children[^1].DestroyNow();
        Assert.Equal(right, Hear().Right, 3);
        cart.LocalPosition = new Vector3(0, 0, 110);
        Assert.Equal(0, Hear().Right, 3);
        cart.DestroyNow();
        Frame.Step(0.01);
        // Destroying the node doesn't cut off the sound that was played on it.
        Assert.True(voice.IsPlaying);
    }

    [Fact]
    public void If_a_sound_plays_too_often_at_once_its_oldest_playbacks_stop()
    {
        var voices = Enumerable.Range(0, 5).Select(_ => Audio.Play("click")!).ToArray();
        Frame.Step(0.05);
        // With a limit of 3, five playbacks leave the last three. The first two have stopped after
        // the frame.
        Assert.Equal([false, false, true, true, true], voices.Select(voice => voice.IsPlaying));
        Audio.Stop("click", 0.2f);
        Frame.Step(0.1);
        Assert.True(Hear().Left > 0.1f);
        Frame.Step(0.2);
        Assert.Equal(0, Hear().Left, 3);
    }

    [Fact]
    public void Equal_sounds_that_start_in_one_frame_are_played_as_one_slightly_louder_sound()
    {
        Audio.PlayAndForget("bell", volume: 0.5f);
        Assert.Equal(0.25f, Hear().Left, 2);
        for (var i = 0; i < 100; i++)
            Audio.PlayAndForget("bell", volume: 0.5f);
        // The first bell goes on at 0.25, so the hundred new ones add only 0.25 to 0.45 together,
        // where a plain sum would add 25.
        Assert.InRange(Hear().Left, 0.5f, 0.7f);
        Audio.PlayAndForget("click");
        // A different sound in the same frame isn't merged and adds its own level.
        Assert.True(Hear().Left > 0.8f);
        Audio.Stop("bell");
        Audio.Stop("click");
        Hear();

        // The first of the three is out of range and the last is weaker, so the merged sound must
        // follow the one at -20 on the left, not simply the first or last request.
        Audio.PlayAndForget("bell", place: new Vector3(200, 0, 0));
        Audio.PlayAndForget("bell", place: new Vector3(-20, 0, 0));
        Audio.PlayAndForget("bell", place: new Vector3(60, 0, 0));
        var (left, right) = Hear();
        Assert.True(left > 0.4f && left > right);
    }

    [Fact]
    public void Music_goes_round_until_another_piece_takes_over()
    {
        var music = MusicPlayer.Main;
        var ended = new List<string>();
        music.Ended += ended.Add;
        music.CrossFade = 0.2f;
        music.Play("one");
        for (var i = 0; i < 25; i++)
            Frame.Step(0.1);
        // In 2.5 s the one-second piece reaches its end twice and starts again each time.
        Assert.Equal(["one", "one"], ended);
        Assert.Equal(0.5f, Hear().Left, 2);

        // A missing piece or an empty name leaves the current music running.
        music.Play("missing");
        music.Play("");
        Assert.Equal("one", music.Current);
        music.Play("two");
        Frame.Step(0.1);
        Audio.IsMuted = true;
        Frame.Step(0.3);
        // Muting sounds doesn't touch music, which has its own switch. The 0.5 also shows that the
        // old piece is gone after the cross-fade of 0.2 s; both together would be louder.
        Assert.Equal(("two", 0.5f), (music.Current, MathF.Round(Hear().Left, 2)));
        MusicPlayer.IsMuted = true;
        Frame.Step(0.1);
        Assert.Equal(0, Hear().Left, 3);
        MusicPlayer.IsMuted = false;
        music.FadeTo(0, 0.1f, () => music.Stop());
        Frame.Step(0.2);
        Assert.Null(music.Current);
    }

    [Fact]
    public void Sound_groups_are_registered_under_the_current_names_of_their_nodes()
    {
        var hero = new Node("HeroSounds", root);
        new Node("Hit", hero).Add(new SoundGroup { Clips = ["half"] });
        var groups = hero.Add<SoundGroups>();
        // Renamed after the group was added but before Register, which must use the name of that
        // moment.
        hero.Children[0].Name = "7_Hit";
        groups.Register();
        Assert.True(Audio.Has("7_Hit"));
        hero.DestroyNow();
        Assert.False(Audio.Has("7_Hit"));
    }

    [Fact]
    public void A_sound_with_numbered_variants_plays_them_in_turns()
    {
        using var cries = new MadeUpContent
        {
            Sounds = static name => name is "cry" or "cry~2" or "cry~4" ? new Loading<Sound>(Sound.Read(SoundFiles.Wave([1, 2]), name)) : null,
        };
        Audio.Add("click", new SoundGroup { Clips = ["cry"] });
        foreach (var name in new[] { "cry", "click" })
        {
            var heard = Enumerable.Range(0, 40).Select(_ => Audio.Play(name)!.Sound.Name).Distinct();
            Assert.Equal(["cry", "cry~2"], heard.Order(StringComparer.Ordinal));
            Frame.Step(0.1);
            Frame.Step(0.1);
        }

        // Dispose doesn't remove this name, so it is taken out here, before the content behind it
        // goes.
        Audio.Remove("cry");
    }

    [Fact]
    public void Mixing_takes_no_memory()
    {
        Audio.Play("click");
        Audio.PlayAt("bell", new Vector3(20, 0, 0), pitch: 1.3f);
        var buffer = new float[2048];
        // One round before the measurement lets buffers and other first-time memory be set up, so
        // the ten rounds below show only what steady mixing takes. The pitch of 1.3 makes the
        // mixer read between samples.
        Audio.Mix(buffer);
        Frame.Step(0.001);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 10; i++)
        {
            Audio.Mix(buffer);
            Frame.Step(0.001);
        }

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void An_ogg_file_is_decoded_and_a_damaged_sound_file_is_refused()
    {
        var sound = Sound.Read(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Files", "tone.ogg")));
        Assert.Equal((2, 22050, 0.2), (sound.Channels, sound.Rate, sound.Length));
        Assert.Throws<InvalidDataException>(() => Sound.Read("no sound"u8.ToArray(), "x"));
        // A well-formed file without samples is refused as well, just like one that is no sound at
        // all.
        Assert.Throws<InvalidDataException>(() => Sound.Read(SoundFiles.Wave([]), "x"));
    }

    /// <summary>Returns how loud the sound is now on the left and on the right.</summary>
    private static (float Left, float Right) Hear()
    {
        // A frame of no length applies changes made since the last one without moving any sound
        // forward in time.
        Frame.Step(0);
        var buffer = new float[200];

        // Mix twice and use the second result, because the volume still changes during the first call.
        Audio.Mix(buffer);
        Audio.Mix(buffer);
        // Left and right samples alternate, so the last two values are the newest pair. Rounding
        // lets tests compare with exact numbers.
        return (MathF.Round(buffer[^2], 3), MathF.Round(buffer[^1], 3));
    }
}
