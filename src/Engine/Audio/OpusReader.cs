using Concentus;

namespace Hufu.Engine;

/// <summary>Decodes an Opus file during playback, one packet at a time. Each playing sound has its own reader.</summary>
internal sealed class OpusReader(OpusFile file)
{
    private const int LongestPacket = OpusFile.Rate * 120 / 1000;

    /// <summary>
    /// After a jump to another position, the decoder must first decode this many earlier packets. Otherwise its output would be wrong.
    /// </summary>
    private const int Lead = 10;

    private readonly IOpusDecoder decoder = Make();
    private readonly short[] samples = new short[LongestPacket * OpusFile.Channels];
    private int next;
    private int first;
    private int end;

    /// <summary>Returns the left and the right sample of a sound frame.</summary>
    public (short Left, short Right) At(int frame)
    {
        var place = frame + file.Skipped;
        if (place < first || place >= end)
            Turn(place);
        var at = (place - first) * OpusFile.Channels;
        return (samples[at], samples[at + 1]);
    }

    private static IOpusDecoder Make()
    {
        OpusCodecFactory.AttemptToUseNativeLibrary = false;
        return OpusCodecFactory.CreateDecoder(OpusFile.Rate, OpusFile.Channels);
    }

    private void Turn(int place)
    {
        var wanted = file.Find(place);
        if (wanted != next)
        {
            next = Math.Max(0, wanted - Lead);
            end = file.FirstFrameOf(next);
        }

        while (next <= wanted)
            Unpack(next++);
    }

    /// <summary>Decodes a packet. A damaged packet becomes silence, because nothing catches exceptions on the sound device's thread.</summary>
    private void Unpack(int packet)
    {
        first = end;
        end = file.FirstFrameOf(packet + 1);
        try
        {
            decoder.Decode(file.PacketAt(packet), samples, end - first, false);
        }
        catch (Exception)
        {
            Array.Clear(samples);
        }
    }
}
