using System.Globalization;

namespace Hufu.Game.Core;

/// <summary>
/// Parses parameters like 'a=1&amp;b=2'. Parts without a name or a value are ignored. If a name occurs twice, the first one is used.
/// </summary>
public sealed class StringParams
{
    private readonly Dictionary<string, string> values = [];

    public StringParams(string text = "")
    {
        foreach (var piece in text.Split('&'))
        {
            var sign = piece.IndexOf('=');
            if (sign > 0 && sign < piece.Length - 1)
                values.TryAdd(piece[..sign], piece[(sign + 1)..]);
        }
    }

    public string getParam(string name, string defaultValue) => values.GetValueOrDefault(name, defaultValue);

    public int getParamInt(string name, int defaultValue) =>
        int.TryParse(values.GetValueOrDefault(name), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;
}
