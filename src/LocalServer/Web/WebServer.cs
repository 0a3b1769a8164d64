/*
 * Handles the HTTP requests of a connection one after another. Serve collects bytes until a head
 * is complete, has ReadHead and TryGetLength check it, reads the body, gets a response through
 * Answer and writes it with Send. Bytes that arrive beyond a request stay in the buffer for the
 * next round. The loop ends when no more bytes come, a request is malformed, a response is cut
 * short or the client asks to close.
 */
using System.Globalization;
using System.Text;
using Hufu.LocalServer.Net;

namespace Hufu.LocalServer.Web;

/// <summary>A minimal HTTP server with only the features that the game's clients need. It starts faster than a full web server.</summary>
internal sealed class WebServer(Func<WebRequest, WebResponse> answer, ServerLog log)
{
    /// <summary>
    /// This is the size of the read buffer. If it fills up before the head ends, Serve returns
    /// without a response.
    /// </summary>
    private const int MaxHead = 16 << 10;
    private const int MaxBody = 64 << 20;
    private const int BlockSize = 256 << 10;

    public async Task Serve(Peer peer)
    {
        var buffer = new byte[MaxHead];
        var filled = 0;
        while (true)
        {
            // The whole filled part is searched after each read, since the blank line can arrive
            // split over two reads.
            var end = buffer.AsSpan(0, filled).IndexOf("\r\n\r\n"u8);
            if (end < 0)
            {
                var count = filled < buffer.Length ? await peer.Read(buffer.AsMemory(filled)) : 0;
                if (count == 0)
                    return;
                filled += count;
                continue;
            }
            var head = Encoding.Latin1.GetString(buffer, 0, end).Split("\r\n");
            var first = buffer.AsMemory(end + 4, filled - end - 4);
            if (ReadHead(head) is not { } request || !TryGetLength(request, out var length))
            {
                await Send(peer, WebResponse.Fail(400));
                return;
            }
            var body = new byte[length];
            var known = Math.Min(first.Length, length);
            first[..known].CopyTo(body);
            if (!await peer.Fill(body.AsMemory(known)))
                return;
            // With a body of 10 bytes and 30 bytes read past the head, the other 20 belong to the
            // next request. They move to the front, where the next search starts.
            var rest = first[known..].ToArray();
            rest.CopyTo(buffer, 0);
            filled = rest.Length;
            if (!await Send(peer, Answer(request with { Body = body })) || "close".Equals(request.Header("Connection"), StringComparison.OrdinalIgnoreCase))
                return;
        }
    }

    private static WebRequest? ReadHead(string[] lines)
    {
        if (lines[0].Split(' ') is not [var method, var target, "HTTP/1.1" or "HTTP/1.0"])
            return null;
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var line in lines.Skip(1))
        {
            // Lines without a name before a colon are skipped, and a repeated header keeps its
            // last value.
            if (line.IndexOf(':') is > 0 and var colon)
                headers[line[..colon].Trim()] = line[(colon + 1)..].Trim();
        }
        // The query is cut off before unescaping, so an encoded question mark stays in the path.
        // Serve replaces the empty body later.
        return new WebRequest(method, Uri.UnescapeDataString(target.Split('?')[0]), headers, []);
    }

    private static bool TryGetLength(WebRequest request, out int length)
    {
        length = 0;
        // Bodies are measured by Content-Length alone, so a transfer encoding is refused. Its body
        // would otherwise be taken for the next request.
        if (request.Header("Transfer-Encoding") != null)
            return false;
        return request.Header("Content-Length") is not { } text
            || (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out length) && length <= MaxBody);
    }

    private static async Task<bool> Send(Peer peer, WebResponse response)
    {
        var head = $"HTTP/1.1 {response.Status} {(response.Status < 400 ? "OK" : "Refused")}\r\nContent-Type: {response.Type}\r\n"
            + string.Create(CultureInfo.InvariantCulture, $"Content-Length: {response.Length}\r\n{response.Headers}\r\n");
        if (!await peer.Write(Encoding.Latin1.GetBytes(head)))
            return false;
        await using var content = response.Content();
        content.Position = response.Start;
        var block = new byte[Math.Min(BlockSize, response.Length)];
        // The head announces the full length even if BreakAfter is smaller. With Length 1000 and
        // BreakAfter 300, only 300 bytes go out and the final comparison returns false, so Serve
        // stops.
        for (var left = Math.Min(response.Length, response.BreakAfter); left > 0;)
        {
            var count = await content.ReadAsync(block.AsMemory(0, (int)Math.Min(block.Length, left)));
            if (count == 0 || !await peer.Write(block.AsMemory(0, count)))
                return false;
            left -= count;
        }
        return response.BreakAfter >= response.Length;
    }

    private WebResponse Answer(WebRequest request)
    {
        // An exception from the handler becomes a logged 500, so the connection can go on to its
        // next request.
        try
        {
            return answer(request);
        }
        catch (Exception fault)
        {
            log.Fault(request.Path, fault);
            return WebResponse.Fail(500);
        }
    }
}
