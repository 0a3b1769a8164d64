using Concentus;

namespace Hufu.Engine;

/// <summary>Unpacks an Opus file for one voice, a packet at a time, as the voice comes to it.</summary>
internal sealed class OpusReader(OpusFile file)
{
    private const int LongestPacket = OpusFile.Rate * 120 / 1000;

    /// <summary>After a jump the unpacking needs so many packets to find into the sound.</summary>
    private const int Lead = 10;

    private readonly IOpusDecoder decoder = Make();
    private readonly short[] samples = new short[LongestPacket * OpusFile.Channels];
    private int next;
    private int first;
    private int end;

    /// <summary>What is heard at a frame: left and right.</summary>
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

    /// <summary>A damaged packet is silent, however the decoder fails at it: nobody would catch it on the sound device's thread.</summary>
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
