using System.Text;
using System.Text.Json.Nodes;

namespace Hufu.LocalServer.Web;

/// <summary>An HTTP response with a text or a part of a file.</summary>
internal sealed record WebResponse(int Status, string Type, Func<Stream> Content, long Start, long Length)
{
    /// <summary>Additional header lines, each with its line break.</summary>
    public string Headers { get; init; } = "";

    /// <summary>Number of bytes after which the server breaks the connection on purpose. Tests use this to interrupt downloads.</summary>
    public long BreakAfter { get; init; } = long.MaxValue;

    public static WebResponse Text(string text, string type = "text/plain; charset=utf-8", int status = 200)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        return new WebResponse(status, type, () => new MemoryStream(bytes), 0, bytes.Length);
    }

    public static WebResponse Json(JsonNode json) => Text(json.ToJsonString(), "application/json; charset=utf-8");

    public static WebResponse Fail(int status) => Text("", status: status);
}
