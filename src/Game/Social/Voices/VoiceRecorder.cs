using Hufu.Engine;

namespace Hufu.Game.Voices;

/// <summary>Records the microphone to a file.</summary>
internal sealed class VoiceRecorder
{
    private const int LongestSeconds = 60;

    private readonly short[] samples = new short[LongestSeconds * Microphone.Rate];
    private Microphone? microphone;
    private string path = "";
    private int count;

    /// <summary>Starts a recording. Returns false if there is no microphone.</summary>
    public bool Start(string file)
    {
        microphone?.Dispose();
        microphone = Microphone.Source();
        path = file;
        count = 0;
        return microphone != null;
    }

    /// <summary>Reads the latest samples from the microphone. Samples beyond the maximum length are dropped.</summary>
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
