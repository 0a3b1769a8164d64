using System.Globalization;
using System.Runtime.CompilerServices;

namespace Hufu.Game.Net;

/// <summary>An interpolated text for <see cref="NetLogger.Log"/>. It is only formatted if the detailed log is on.</summary>
[InterpolatedStringHandler]
public ref struct TraceText
{
    private DefaultInterpolatedStringHandler text;

    public TraceText(int literalLength, int formattedCount, out bool isWanted)
    {
        isWanted = NetLogger.IsTracing;
        if (isWanted)
            text = new DefaultInterpolatedStringHandler(literalLength, formattedCount, CultureInfo.InvariantCulture);
    }

    public void AppendLiteral(string value) => text.AppendLiteral(value);

    public void AppendFormatted<T>(T value) => text.AppendFormatted(value);

    public string ToStringAndClear() => text.ToStringAndClear();
}
