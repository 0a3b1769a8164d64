using System.Net;
using System.Text;

namespace Hufu.Engine;

/// <summary>
/// An HTTP request. Configure it, call <see cref="Send"/> and let a task wait for the reply. The time and size of the reply are limited.
/// </summary>
public sealed class WebRequest : IWaitable
{
    /// <summary>Default size limit, in bytes, for a reply that is kept in memory. No expected reply is nearly as large.</summary>
    private const long LargestKept = 16 << 20;

    private static readonly HttpClient client = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        Proxy = Proxies.OfSystem,
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private readonly CancellationTokenSource stop = new();
    private readonly HttpMethod method;
    private readonly HttpContent? content;
    private readonly Dictionary<string, string> answerHeaders = new(StringComparer.OrdinalIgnoreCase);
    private long received;
    private long expected = -1;
    private volatile int status;
    private bool isAborted;
    private bool isSent;

    private WebRequest(HttpMethod method, string address, HttpContent? content)
    {
        this.method = method;
        this.content = content;
        Address = address;
    }

    public string Address { get; }

    public Dictionary<string, string> Headers { get; } = [];

    /// <summary>Seconds after which the request fails. This includes receiving the whole reply.</summary>
    public double TimeoutSeconds { get; set; } = 20;

    /// <summary>Maximum size of the reply's body in bytes, after decompression. A longer one is an error.</summary>
    public long MostBytes { get; set; } = LargestKept;

    /// <summary>
    /// Receives the body of a successful reply in parts. Use this for large downloads: the body isn't kept in memory, and <see cref="Bytes"/> stays
    /// empty.
    /// </summary>
    /// <remarks>Called on a background thread. <see cref="Status"/> is set before the first call. The last call ends before <see cref="IsDone"/>
    /// becomes true.</remarks>
    public Action<ReadOnlyMemory<byte>>? Receiver { get; set; }

    public bool IsDone { get; private set; }

    /// <summary>The HTTP status code, or 0 if the server hasn't replied.</summary>
    public int Status => status;

    /// <summary>The error message, or null.</summary>
    public string? Error { get; private set; }

    public bool Succeeded => IsDone && Error == null;

    public byte[] Bytes { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Bytes.AsSpan(3) : Bytes);

    public long ReceivedBytes => Interlocked.Read(ref received);

    /// <summary>The received part of the body, from 0 to 1. Stays 0 until the end if the server doesn't send the length.</summary>
    public float Progress
    {
        get
        {
            if (Succeeded)
                return 1;
            return Interlocked.Read(ref expected) is > 0 and var all ? Math.Min(1, (float)ReceivedBytes / all) : 0;
        }
    }

    public static WebRequest Get(string address) => new(HttpMethod.Get, address, null);

    public static WebRequest Post(string address, WebForm form) => new(HttpMethod.Post, address, form.Content);

    public static WebRequest Post(string address, string body, string type = "application/json") =>
        new(HttpMethod.Post, address, new StringContent(body, Encoding.UTF8, type));

    /// <summary>Returns a header of the reply, or an empty string if it doesn't exist.</summary>
    public string AnswerHeader(string name) => IsDone ? answerHeaders.GetValueOrDefault(name, "") : "";

    public WebRequest Send()
    {
        if (isSent)
            throw new InvalidOperationException($"The request to '{Address}' was sent before.");
        isSent = true;
        stop.CancelAfter(TimeSpan.FromSeconds(TimeoutSeconds));
        Background.Start(Exchange, Finish);
        return this;
    }

    /// <summary>Cancels the request. It ends with an error at the start of one of the next frames.</summary>
    public void Abort()
    {
        if (IsDone)
            return;
        isAborted = true;
        stop.Cancel();
    }

    private async Task Exchange()
    {
        using var request = new HttpRequestMessage(method, Address) { Content = content };
        foreach (var (name, value) in Headers)
        {
            if (!request.Headers.TryAddWithoutValidation(name, value))
                request.Content?.Headers.TryAddWithoutValidation(name, value);
        }

        using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop.Token);
        foreach (var (name, values) in answer.Headers.Concat(answer.Content.Headers))
            answerHeaders[name] = string.Join(", ", values);
        Interlocked.Exchange(ref expected, answer.Content.Headers.ContentLength ?? -1);
        status = (int)answer.StatusCode;
        await ReadBody(answer);
        if (!answer.IsSuccessStatusCode && answer.StatusCode != HttpStatusCode.NotModified)
            throw new HttpRequestException($"{status} {answer.ReasonPhrase}");
    }

    private async Task ReadBody(HttpResponseMessage answer)
    {
        await using var body = await answer.Content.ReadAsStreamAsync(stop.Token);
        var receiver = answer.IsSuccessStatusCode ? Receiver : null;
        var most = answer.IsSuccessStatusCode ? MostBytes : LargestKept;
        using var kept = new MemoryStream();
        var piece = new byte[64 * 1024];
        while (await body.ReadAsync(piece, stop.Token) is > 0 and var length)
        {
            if (ReceivedBytes + length > most)
                throw new InvalidDataException($"The answer is longer than {most} bytes");
            if (receiver == null)
                kept.Write(piece, 0, length);
            else
                receiver(piece.AsMemory(0, length));
            Interlocked.Add(ref received, length);
        }

        Bytes = kept.ToArray();
    }

    private void Finish(Exception? fault)
    {
        Error = fault switch
        {
            null => null,
            OperationCanceledException => isAborted ? "Request aborted" : "Request timeout",
            _ => fault.Message,
        };
        stop.Dispose();
        IsDone = true;
    }
}
