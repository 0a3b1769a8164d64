namespace Hufu.LocalServer.Web;

/// <summary>An HTTP request from a client. Header names are case-insensitive.</summary>
internal sealed record WebRequest(string Method, string Path, IReadOnlyDictionary<string, string> Headers, byte[] Body)
{
    public string? Header(string name) => Headers.GetValueOrDefault(name);
}
