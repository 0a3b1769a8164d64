using Hufu.Engine;

namespace Hufu.Game.Voices;

/// <summary>The player's session in a voice room. Sends the player's voice and plays the voices of the others.</summary>
/// <param name="line">The connection to the room.</param>
/// <param name="name">The name of the room.</param>
/// <param name="maySpeak">False if the player can only listen.</param>
/// <param name="joinEnds">The time by which the player must have joined.</param>
internal sealed class VoiceTalk(VoiceLine line, string name, bool maySpeak, double joinEnds) : IDisposable
{
    private readonly Dictionary<int, LiveSound> voices = [];
    private readonly HashSet<int> forbidden = [];
    private readonly List<int> speakers = [];
    private readonly short[] said = new short[Microphone.Rate / 10];
    private Microphone? microphone;

    public string Name => name;

    public int MemberId => line.MemberId;

    public bool IsJoined { get; private set; }

    /// <summary>Whether the player has left the room on purpose. False if only the connection was lost.</summary>
    public bool IsLeft { get; set; }

    public bool IsOver => IsLeft || line.IsOver || (!IsJoined && Time.RealNow > joinEnds);

    /// <summary>Whether the player's voice is sent to the room. False while the microphone is used to record a message instead.</summary>
    public bool IsSpeaking { get; set; } = true;

    public bool IsListening { get; set; }

    public bool IsPaused { get; set; }

    public void OpenMic()
    {
        if (maySpeak)
            microphone ??= Microphone.Source();
    }

    public void CloseMic()
    {
        microphone?.Dispose();
        microphone = null;
    }

    public void Forbid(int member, bool isForbidden)
    {
        if (isForbidden)
            forbidden.Add(member);
        else
            forbidden.Remove(member);
    }

    /// <summary>
    /// Sends what the player has said since the last call, and plays what the others have said. Returns the member numbers of those who spoke.
    /// </summary>
    public int[] Poll()
    {
        IsJoined |= line.MemberId != 0;
        while (microphone?.Read(said) is > 0 and var count)
        {
            if (IsSpeaking && !IsPaused)
                line.Say(said.AsSpan(0, count));
        }

        speakers.Clear();
        while (line.TryHear(out var voice))
        {
            if (!IsListening || IsPaused || forbidden.Contains(voice.Member))
                continue;
            if (!voices.TryGetValue(voice.Member, out var sound))
                voices.Add(voice.Member, sound = new LiveSound());
            sound.Add(voice.Samples);
            if (!speakers.Contains(voice.Member))
                speakers.Add(voice.Member);
        }

        foreach (var sound in voices.Values)
            sound.Forget();
        return [.. speakers];
    }

    public void Dispose()
    {
        CloseMic();
        line.Dispose();
        foreach (var sound in voices.Values)
            sound.Dispose();
    }
}
