/*
 * Drives the message manager and the room manager against two fake engines, whose events the tests
 * raise by hand. The static constructor connects each manager to its own fake once, and all tests
 * share them. Told returns the commands given to an engine since its last call, so each test must
 * empty that log and leave no request or room open for the next one.
 */
using Hufu.Engine;
using Hufu.Game.Voices;

namespace Hufu.Play.Tests.Voice;

/// <summary>
/// Tests voice messages and voice rooms. Fake voice engines replace the real ones, so that each test can decide when a result arrives.
/// </summary>
public sealed class VoiceManagerTests
{
    private static readonly FakeVoiceEngine messages = new();
    private static readonly FakeVoiceEngine rooms = new();
    private static readonly VoiceManager manager = new MessageVoiceManager();

    /// <summary>
    /// Belongs to one test, as xUnit creates a new instance for each, while the static engines and
    /// managers carry over.
    /// </summary>
    private readonly List<string> heard = [];

    static VoiceManagerTests()
    {
        Machine.DataFolder = Directory.CreateTempSubdirectory("hufu-voice-").FullName;
        Directory.CreateDirectory(Path.Combine(Machine.DataFolder, "voice"));
        File.WriteAllText(Old("old"), "");
        File.WriteAllText(Old("recent"), "");
        // The ages of 25 and 23 hours lie on either side of the limit of one day.
        File.SetLastWriteTime(Old("old"), DateTime.Now.AddHours(-25));
        File.SetLastWriteTime(Old("recent"), DateTime.Now.AddHours(-23));
        // An engine is taken from the static Source, so it is swapped before each manager is set
        // up and put back for other tests.
        var real = VoiceEngine.Source;
        VoiceEngine.Source = static () => messages;
        manager.StartRecordVoiceMessage();
        manager.Init();
        manager.Init();
        VoiceEngine.Source = static () => rooms;
        Room.InitVoiceEngine();
        VoiceEngine.Source = real;
        // One key request in the log shows that neither recording before Init nor calling Init
        // twice adds a command.
        Assert.Equal("key 15000", messages.Told());
    }

    private static RoomVoiceManager Room => RoomVoiceManager.Instance;

    [Fact]
    public void Messages_older_than_a_day_are_gone() => Assert.Equal((false, true), (File.Exists(Old("old")), File.Exists(Old("recent"))));

    [Fact]
    public void The_key_for_voice_messages_is_requested_again_until_it_arrives()
    {
        // Each of the two errors causes one new request, and the success causes none. The first
        // request, made in the static constructor, is no longer in the log.
        messages.MessageKeyApplied.Raise(VoiceCode.MessageKeyError);
        messages.MessageKeyApplied.Raise(VoiceCode.MessageKeyError);
        messages.MessageKeyApplied.Raise(VoiceCode.MessageKeyDone);
        Assert.Equal("key 15000, key 15000", messages.Told());
    }

    [Fact]
    public void Each_message_is_told_how_its_own_sending_ended()
    {
        foreach (var name in (string[])["first", "second", "third"])
        {
            // Only the third upload is refused at once, so its callback runs before the two that
            // still wait for a result.
            messages.Refused = name == "third" ? "upload" : "-";
            manager.StartRecordVoiceMessage();
            manager.StopRecordVoiceMessage((error, id, seconds) => heard.Add($"{name}: {error}|{id}|{seconds}"));
        }

        messages.Refused = "-";
        // These results don't say which recording they belong to. They are matched in the order of
        // sending: the success goes to the first message, the error to the second.
        messages.Uploaded.Raise(VoiceCode.UploadDone, "", "a");
        messages.Uploaded.Raise(VoiceCode.UploadError, "", "");
        Assert.Equal(["third: OnUploadReccordFileComplete error UploadError||0", "first: |a|2", "second: OnUploadReccordFileComplete error UploadError||0"], heard);
        messages.Told();
    }

    [Theory]
    [InlineData("../secrets")]
    [InlineData("a/b")]
    [InlineData("a\\b")]
    [InlineData("")]
    public void A_voice_message_whose_id_is_no_file_name_isn_t_downloaded(string id)
    {
        manager.StartPlayVoiceMessage(id, _ => heard.Add("over"));
        // The engine gets no command, but the callback still runs once, so a caller isn't left
        // waiting.
        Assert.Equal(("", 1), (messages.Told(), heard.Count));
    }

    [Fact]
    public void A_voice_message_that_another_one_has_replaced_isn_t_played_when_it_arrives()
    {
        manager.StartPlayVoiceMessage("here", _ => heard.Add("here"));
        manager.StartPlayVoiceMessage("late", _ => heard.Add("late"));
        // Both downloads arrive, but only the latest one asked for is played. The callback of the
        // replaced message runs all the same, before that of its successor.
        messages.Downloaded.Raise(VoiceCode.DownloadDone, "here.dat", "here");
        messages.Downloaded.Raise(VoiceCode.DownloadDone, "late.dat", "late");
        Assert.Equal("download here 10000, download late 10000, play late.dat", messages.Told());
        messages.Played.Raise(VoiceCode.PlayDone, "late.dat");
        manager.StartPlayVoiceMessage("lost", _ => heard.Add("lost"));
        // A failed download also ends the message and runs its callback.
        messages.Downloaded.Raise(VoiceCode.DownloadError, "", "lost");
        Assert.Equal(["here", "late", "lost"], heard);
        messages.Told();
    }

    [Fact]
    public void Texts_are_asked_for_one_by_one_and_the_last_hundred_are_kept()
    {
        // The second request for "a" comes while the first is still open, so the engine is asked
        // once and one callback reports the error.
        foreach (var id in (string[])["a", "a", "b"])
            manager.GetVoiceMessageText(id, (error, text) => heard.Add($"{id} {error}{text}"));
        messages.SpeechRecognised.Raise(VoiceCode.SpeechToTextError, "a", "");
        messages.SpeechRecognised.Raise(VoiceCode.SpeechToTextDone, "b", "advance");
        // Answered from the kept texts, without another command to the engine.
        manager.GetVoiceMessageText("b", (_, text) => heard.Add(text));
        Assert.Equal("text a 6000, text b 6000", messages.Told());
        Assert.Equal(["a speech text errorSpeechToTextError", "b advance", "advance"], heard);

        // A hundred newer texts push out "b" but keep "m0". Below, only "b" is therefore requested
        // again. Empty texts are kept too.
        for (var i = 0; i < 100; i++)
        {
            manager.GetVoiceMessageText($"m{i}", null);
            messages.SpeechRecognised.Raise(VoiceCode.SpeechToTextDone, $"m{i}", "");
        }

        messages.Told();
        manager.GetVoiceMessageText("m0", null);
        manager.GetVoiceMessageText("b", null);
        Assert.Equal("text b 6000", messages.Told());
        // Answers the open request, so that nothing is pending in the shared manager.
        messages.SpeechRecognised.Raise(VoiceCode.SpeechToTextDone, "b", "");
    }

    [Fact]
    public void Another_role_or_room_is_joined_when_the_present_one_has_been_left()
    {
        Room.OnSwitchNationRoomComplete = () => heard.Add("switched");
        Room.OnJoinRoomComplete = (_, room, member) => heard.Add($"{room} {member}");
        Room.JoinNationalRoom("shu", VoiceRole.Audience);
        rooms.RoomJoined.Raise(VoiceCode.JoinDone, "shu", 4);
        Assert.Equal("join shu as Audience, open speaker, close mic", rooms.Told());

        // A role can't be changed inside the room: the manager quits, waits for RoomLeft and joins
        // again. OnJoinRoomComplete isn't called for this, so heard still holds one entry.
        Room.SwitchRoleInNatoinalChanel(VoiceRole.Anchor);
        rooms.RoomLeft.Raise(VoiceCode.QuitDone, "shu", 4);
        rooms.RoomJoined.Raise(VoiceCode.JoinDone, "shu", 5);
        Assert.Equal("quit shu, join shu as Anchor, open speaker, close mic", rooms.Told());
        Assert.Equal(["shu 4"], heard);

        Room.JoinNationalRoom("", VoiceRole.Anchor);
        // Comes before the quitting is confirmed. The engine is told to quit only once, and the
        // last room asked for is joined.
        Room.JoinNationalRoom("wei", VoiceRole.Anchor);
        rooms.RoomLeft.Raise(VoiceCode.QuitDone, "shu", 5);
        rooms.RoomJoined.Raise(VoiceCode.JoinDone, "wei", 6);
        Assert.Equal("quit shu, join wei as Anchor, open speaker, close mic", rooms.Told());
        Assert.Equal(["shu 4", "switched"], heard);

        Room.JoinTeamRoom("7");
        rooms.RoomLeft.Raise(VoiceCode.QuitDone, "wei", 6);
        rooms.RoomJoined.Raise(VoiceCode.JoinDone, "7", 1);
        Room.QuitRoom();
        rooms.RoomLeft.Raise(VoiceCode.QuitDone, "7", 1);
        Assert.Equal("quit wei, join team 7, open speaker, close mic, quit 7", rooms.Told());
        // The manager is a singleton, so the test must end outside any room.
        Assert.Equal(("", false), (Room.RoomName, Room.bIsInRealTime));
    }

    [Fact]
    public void After_a_room_was_lost_another_one_can_be_joined()
    {
        Room.JoinTeamRoom("7");
        rooms.RoomJoined.Raise(VoiceCode.JoinDone, "7", 1);
        rooms.StatusChanged.Raise(VoiceCode.RoomLost, "7", 1);
        rooms.Told();
        // No quit command precedes this join, because the lost room already counts as left.
        Room.JoinTeamRoom("8");
        Assert.Equal("join team 8", rooms.Told());
        rooms.RoomJoined.Raise(VoiceCode.JoinDone, "8", 1);
        Room.QuitRoom();
        rooms.RoomLeft.Raise(VoiceCode.QuitDone, "8", 1);
        rooms.Told();
    }

    private static string Old(string name) => Path.Combine(Machine.DataFolder, "voice", name + ".dat");
}
