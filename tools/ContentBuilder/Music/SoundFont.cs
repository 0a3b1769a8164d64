using System.Buffers.Binary;
using System.Text;
using Hufu.ContentBuilder.Build;

namespace Hufu.ContentBuilder.Music;

/// <summary>
/// Recorded instruments, read from a SoundFont 2 file whose recordings are compressed as Ogg Vorbis. An instrument consists of regions. Each region
/// has a recording for certain notes, played at a certain loudness.
/// </summary>
public sealed class SoundFont
{
    private const int RegionHead = 4;
    private const int PresetHead = 38;
    private const int InstrumentHead = 22;
    private const int RecordingHead = 46;

    private readonly Dictionary<string, ReadOnlyMemory<byte>> chunks = [];
    private readonly Dictionary<(int Bank, int Program), int> presets = [];
    private readonly Recording[] recordings;

    private SoundFont(byte[] file)
    {
        ReadChunks(file.AsMemory(12));
        var heads = Of("phdr");
        for (var i = 0; i < heads.Length / PresetHead - 1; i++)
            presets[(Short(heads, i * PresetHead + 22), Short(heads, i * PresetHead + 20))] = i;
        recordings = [.. Enumerable.Range(0, Of("shdr").Length / RecordingHead - 1).Select(ReadRecording)];
    }

    public static SoundFont Read(string path)
    {
        var file = File.ReadAllBytes(path);
        if (!file.AsSpan().StartsWith("RIFF"u8) || !file.AsSpan(8).StartsWith("sfbk"u8))
            throw new FaultException(path, 0, "this is no SoundFont");
        return new SoundFont(file);
    }

    /// <summary>Returns the recordings of an instrument, each with its range of notes. Null if the file doesn't contain the instrument.</summary>
    /// <param name="bank">Number of the group to which the instrument belongs.</param>
    /// <param name="program">Number of the instrument in this group.</param>
    public IReadOnlyList<Region>? Find(int bank, int program)
    {
        if (!presets.TryGetValue((bank, program), out var preset))
            return null;
        var regions = new List<Region>();
        foreach (var outer in Zones("phdr", PresetHead, 24, "pbag", "pgen", preset, Settings.Nothing, Setting.Instrument))
        {
            foreach (var inner in Zones("inst", InstrumentHead, 20, "ibag", "igen", outer[Setting.Instrument], Settings.Usual, Setting.Recording))
                regions.Add(new Region(recordings[inner[Setting.Recording]], inner.Under(outer)));
        }

        return regions;
    }

    /// <summary>
    /// Returns the settings for each part of a preset or an instrument. A preset consists of instruments. An instrument consists of recordings.
    /// </summary>
    /// <param name="target">The setting that identifies the part. For the parts of a preset, this is <see cref="Setting.Instrument"/>. For the parts
    /// of an instrument, this is <see cref="Setting.Recording"/>.</param>
    private IEnumerable<Settings> Zones(string heads, int size, int at, string bags, string values, int index, Settings defaults, Setting target)
    {
        var first = Short(Of(heads), index * size + at);
        var end = Short(Of(heads), (index + 1) * size + at);
        for (var zone = first; zone < end; zone++)
        {
            var settings = defaults.Copy();
            var from = Short(Of(bags), zone * RegionHead);
            var until = Short(Of(bags), (zone + 1) * RegionHead);
            for (var i = from; i < until; i++)
                settings.Set((Setting)Short(Of(values), i * 4), (short)Short(Of(values), i * 4 + 2));
            if (settings.Has(target))
                yield return settings;
            else if (zone == first)
                defaults = settings;
        }
    }

    private Recording ReadRecording(int index)
    {
        var head = chunks["shdr"].Slice(index * RecordingHead, RecordingHead);
        int Long(int at) => BinaryPrimitives.ReadInt32LittleEndian(head.Span[at..]);
        return new Recording(Name(head.Span, 0), chunks["smpl"][Long(20)..Long(24)])
        {
            LoopStart = Long(28),
            LoopEnd = Long(32),
            Rate = Long(36),
            Key = head.Span[40],
            Cents = (sbyte)head.Span[41],
        };
    }

    private void ReadChunks(ReadOnlyMemory<byte> rest)
    {
        while (rest.Length >= 8)
        {
            var name = Encoding.ASCII.GetString(rest.Span[..4]);
            var size = BinaryPrimitives.ReadInt32LittleEndian(rest.Span[4..]);
            if (name == "LIST")
                ReadChunks(rest.Slice(12, size - 4));
            else
                chunks[name] = rest.Slice(8, size);
            rest = rest[(8 + size)..];

            // A chunk of odd size should be followed by a zero byte, but some programs don't write it.
            if (!rest.IsEmpty && rest.Span[0] == 0)
                rest = rest[1..];
        }
    }

    private ReadOnlySpan<byte> Of(string chunk) => chunks[chunk].Span;

    private static int Short(ReadOnlySpan<byte> data, int at) => BinaryPrimitives.ReadUInt16LittleEndian(data[at..]);

    private static string Name(ReadOnlySpan<byte> data, int at) => Encoding.ASCII.GetString(data.Slice(at, 20)).Split('\0')[0];
}
