/*
 * Drives the shared RoomVoiceManager from a debug window. OnStart sets up its engines for rooms
 * and for messages, and Write draws the controls and passes what the user does to the manager. The
 * room name, the last speakers and the listening and recording flags are kept here, while the
 * microphone state and the ID of the recorded file are read from the manager.
 */
using Hufu.Engine;
using Hufu.Game.Voices;

namespace Hufu.Pages.Debug;

/// <summary>
/// Tests voice rooms and voice messages. Players who run this harness on the same servers can talk to each other in a room. Each player can also
/// record a voice message and play it back.
/// </summary>
[Harness("voices", "a voice room, and spoken messages to oneself")]
public sealed class TestVoices : WindowHarness
{
    private string roomName = "test";
    private string speakers = "";
    private bool isListening = true;
    private bool isRecording;

    private static RoomVoiceManager Room => RoomVoiceManager.Instance;

    protected override void OnStart()
    {
        Room.InitVoiceEngine();
        Room.InitMessageEngine();
    }

    protected override void Write(DebugWindow window)
    {
        // Assigned only while no handler is set, so repeated calls of Write don't replace it.
        Room.OnMemberVoice ??= (members, _) => speakers = string.Join(", ", members);
        roomName = window.Field(roomName);
        if (window.Button("join to speak"))
            Room.JoinNationalRoom(roomName, VoiceRole.Anchor);
        if (window.Button("join to listen"))
            Room.JoinNationalRoom(roomName, VoiceRole.Audience);
        if (window.Button("join as a team"))
            Room.JoinTeamRoom(roomName);
        if (window.Button("quit"))
            Room.QuitRoom();
        window.Text($"Room: {Room.RoomName}, member {Room.MemberId}; last heard: {speakers}");
        // Toggle returns the state after a possible click, so a difference from the current state
        // means that the user has switched it.
        if (window.Toggle("microphone", Room.IsMicOpen) != Room.IsMicOpen)
            Room.OpenMic(!Room.IsMicOpen);
        if (window.Toggle("speaker", isListening) != isListening)
            Room.OpenSpeaker(isListening = !isListening);

        if (window.Button(isRecording ? "stop and send" : "record"))
            Record();
        if (Room.FileId.Length > 0 && window.Button("play"))
            StartTask(Room.PlayFileID(Room.FileId));
    }

    private void Record()
    {
        isRecording = !isRecording;
        if (isRecording)
        {
            Room.StartRecording();
            return;
        }

        Room.StopRecording();
        // The upload happens inside this log call, so removing the line would also stop messages
        // from being sent.
        Log.Info($"{Room.GetRecordDuration()} s, {(Room.UploadFile() == 0 ? "sending" : "nothing to send")}");
    }
}
