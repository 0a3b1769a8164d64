/*
 * Splits a request body at its boundary marks and yields the parts one by one. A request without a
 * boundary yields none.
 */
using System.Text;

namespace Hufu.LocalServer.Web;

/// <summary>Parses the fields of a multipart form: names, file names and contents.</summary>
internal static class Form
{
    public static IEnumerable<(string Name, string FileName, byte[] Content)> Read(WebRequest request)
    {
        if (request.Header("Content-Type")?.Split("boundary=") is not [_, var boundary])
            yield break;
        var mark = Encoding.Latin1.GetBytes("--" + boundary.Trim('"'));
        var body = request.Body;
        for (var start = body.AsSpan().IndexOf(mark); start >= 0;)
        {
            start += mark.Length;
            // A part counts only if another mark follows, so the loop ends at the closing mark,
            // and a part that is cut off is dropped.
            var length = body.AsSpan(start).IndexOf(mark);
            if (length < 0)
                yield break;
            if (ReadPart(body.AsSpan(start, length)) is { } part)
                yield return part;
            start += length;
        }
    }

    private static (string, string, byte[])? ReadPart(ReadOnlySpan<byte> part)
    {
        var split = part.IndexOf("\r\n\r\n"u8);
        if (split < 0)
            return null;
        var head = Encoding.UTF8.GetString(part[..split]);
        var content = part[(split + 4)..];
        // The last two bytes are the line break before the next mark, not content.
        return (Attribute(head, "; name="), Attribute(head, "; filename="), content[..Math.Max(0, content.Length - 2)].ToArray());
    }

    /// <summary>
    /// The semicolon and space at the start of the searched name keep "name=" from matching inside
    /// "filename=".
    /// </summary>
    private static string Attribute(string head, string name)
    {
        var start = head.IndexOf(name, StringComparison.OrdinalIgnoreCase);
        return start < 0 ? "" : head[(start + name.Length)..].Split(';', '\r')[0].Trim().Trim('"');
    }
}
