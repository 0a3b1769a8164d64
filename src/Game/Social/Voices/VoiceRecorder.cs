using Hufu.Engine;

namespace Hufu.Game.Voices;

/// <summary>Writes down what the microphone hears.</summary>
internal sealed class VoiceRecorder
{
    private const int LongestSeconds = 60;

    private readonly short[] samples = new short[LongestSeconds * Microphone.Rate];
    private Microphone? microphone;
    private string path = "";
    private int count;

    /// <summary>False when there is no microphone.</summary>
    public bool Start(string file)
    {
        microphone?.Dispose();
        microphone = Microphone.Source();
        path = file;
        count = 0;
        return microphone != null;
    }

    /// <summary>What comes after the longest message is not kept.</summary>
    public void Listen()
    {
        if (microphone != null)
            count += microphone.Read(samples.AsSpan(count));
    }

    public bool Stop()
    {
        if (microphone == null)
            return false;
        Listen();
        microphone.Dispose();
        microphone = null;
        try
        {
            File.WriteAllBytes(path, Sound.Write(samples.AsSpan(0, count), Microphone.Rate));
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error(fault);
            return false;
        }
    }
}
