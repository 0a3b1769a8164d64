using System.Globalization;
using System.Runtime.CompilerServices;

namespace Hufu.Game.Net;

/// <summary>A line for <see cref="NetLogger.Log"/>, put together only when the log is tracing.</summary>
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
