namespace Hufu.LocalServer.Web;

/// <summary>What a client asks over HTTP. Names of headers don't care about case.</summary>
internal sealed record WebRequest(string Method, string Path, IReadOnlyDictionary<string, string> Headers, byte[] Body)
{
    public string? Header(string name) => Headers.GetValueOrDefault(name);
}
