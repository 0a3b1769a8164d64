/*
 * Gives each outcome of a voice request its own fixed number, so that a handler can recognise
 * success with one comparison.
 */
namespace Hufu.Game.Voices;

/// <summary>The results that the voice engine reports.</summary>
public enum VoiceCode
{
    JoinDone = 1,
    JoinError = 2,
    RoomLost = 3,
    QuitDone = 6,
    MessageKeyDone = 7,
    MessageKeyError = 8,
    UploadDone = 11,
    UploadError = 12,
    DownloadDone = 13,
    DownloadError = 14,
    SpeechToTextDone = 15,
    SpeechToTextError = 16,
    /// <summary>
    /// The managers pass this themselves when the engine won't start a conversion.
    /// </summary>
    SpeechToTextRefused = 17,
    PlayDone = 21,
    PlayError = 22,
}
