using System.Globalization;

namespace Hufu.Play.Tests.Career;

/// <summary>A log of what a simulated player does and gains.</summary>
internal sealed class Chronicle
{
    private readonly string? file;
    private readonly SortedDictionary<string, long[]> gains = [];
    private readonly SortedDictionary<string, uint> secondsWithout = [];
    private long[] had = [];

    /// <param name="file">File to which every action is written. If null, only the totals are kept, in memory.</param>
    public Chronicle(string? file)
    {
        this.file = file;
        if (file != null)
            File.Delete(file);
    }

    /// <summary>The longest time that the player had nothing to do.</summary>
    public TimeSpan LongestWait { get; private set; }

    public void Tell(TimeSpan age, string line)
    {
        if (file != null)
            File.AppendAllText(file, string.Create(CultureInfo.InvariantCulture, $"{age:d\\.hh\\:mm\\:ss}  {line}\n"));
    }

    public void Wait(TimeSpan age, TimeSpan length)
    {
        LongestWait = length > LongestWait ? length : LongestWait;
        Tell(age, $"had nothing to do for {length}");
    }

    public void Lack(TimeSpan age, string what, uint seconds)
    {
        if (!secondsWithout.TryGetValue(what, out var before))
            Tell(age, $"lacks {what}");
        secondsWithout[what] = before + seconds;
    }

    /// <summary>
    /// Records an action and what the player has gained by it. The gains of similar actions are added up. Actions are similar if their texts are the
    /// same up to the first digit, such as "takes office 3" and "takes office 4".
    /// </summary>
    /// <param name="goods">Everything that the player owns now.</param>
    public void Do(TimeSpan age, string deed, long[] goods)
    {
        Tell(age, deed);
        var kind = string.Concat(deed.TakeWhile(static letter => !char.IsDigit(letter)));
        var sums = gains.TryGetValue(kind, out var known) ? known : gains[kind] = new long[goods.Length + 1];
        sums[^1]++;
        for (var i = 0; i < had.Length; i++)
            sums[i] += goods[i] - had[i];
        had = goods;
    }

    /// <summary>
    /// Adds a summary to the end of the file. It lists the goods that the player has gained by each kind of action. It also lists what the player
    /// lacked, and for how many seconds.
    /// </summary>
    /// <param name="names">Names of the goods, as headings of the columns.</param>
    public void TellSums(IEnumerable<string> names)
    {
        if (file == null)
            return;
        var table = gains.Select(static deed => string.Concat(deed.Value.Select(static sum => $"{sum,11}")) + "  " + deed.Key);
        var needs = secondsWithout.Select(static need => $"{need.Value} s without {need.Key}");
        File.AppendAllLines(file, [string.Concat(names.Append("times").Select(static name => $"{name,11}")), .. table, .. needs]);
    }
}
