/*
 * Gathers text and file parts into one multipart body for WebRequest.Post; the request disposes it
 * when done, so a form serves one request.
 */
using System.Net.Http.Headers;

namespace Hufu.Engine;

/// <summary>The fields and files of a multipart form.</summary>
public sealed class WebForm
{
    internal MultipartFormDataContent Content { get; } = [];

    public WebForm Add(string name, string value)
    {
        Content.Add(new StringContent(value), name);
        return this;
    }

    public WebForm Add(string name, byte[] file, string fileName, string type = "application/octet-stream")
    {
        var part = new ByteArrayContent(file);
        // Throws on a malformed type, before the form has changed.
        part.Headers.ContentType = MediaTypeHeaderValue.Parse(type);
        Content.Add(part, name, fileName);
        return this;
    }
}
