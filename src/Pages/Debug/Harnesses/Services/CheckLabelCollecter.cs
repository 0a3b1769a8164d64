using System.Globalization;
using System.Text;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Debug;

/// <summary>Remembers which UI labels a tester has already looked at, by their ids. The ids are kept in a file between runs of the program.</summary>
public sealed class CheckLabelCollecter : GoSingleton2<CheckLabelCollecter>
{
    private const int NoLabel = -1;

    public static List<int> mRecordList { get; } = [];

    public static string GetRecordPath => Path.Combine(Machine.DataFolder, "UILabelRecord.txt");

    /// <summary>Parses a comma-separated list of ids. Invalid entries are skipped.</summary>
    public static List<int> TryParseRecord(string text) =>
    [
        .. text.Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(static piece => int.TryParse(piece, CultureInfo.InvariantCulture, out var id) ? id : NoLabel)
            .Where(static id => id != NoLabel),
    ];

    public static string RecordListToStr() => string.Join(',', mRecordList.Select(static id => id.ToString(CultureInfo.InvariantCulture)));

    public void AddRecord(int id)
    {
        if (!mRecordList.Contains(id))
            mRecordList.Add(id);
    }

    public void Load()
    {
        if (File.Exists(GetRecordPath))
            mRecordList.AddRange(TryParseRecord(File.ReadAllText(GetRecordPath)));
    }

    public void WriteRecord()
    {
        if (RecordListToStr() is { Length: > 0 } text)
            KeptFile.Write(GetRecordPath, Encoding.UTF8.GetBytes(text));
    }

    protected override void _init()
    {
        Node.SurviveSceneLoads();
        Load();
        GameApp.OnQuit += WriteRecord;
    }

    protected override void _release() => GameApp.OnQuit -= WriteRecord;
}
