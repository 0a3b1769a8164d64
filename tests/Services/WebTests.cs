/*
 * Sends requests to an HttpListener on this machine and checks what the caller sees: status,
 * headers, body, progress and errors. The constructor starts the server and leaves Serve running,
 * which passes calls to Answer, where the path of the address selects the reply. Requests make
 * progress in the background but complete within a frame, so the tests use Finish to step frames
 * until they are done.
 */
using System.IO.Compression;
using System.Net;
using System.Text;
using Hufu.Engine;
using WebRequest = Hufu.Engine.WebRequest;

namespace Hufu.Tests.Services;

/// <summary>Tests requests to a real local server.</summary>
public sealed class WebTests : IDisposable
{
    private readonly HttpListener server = new();
    private readonly string address;

    public WebTests()
    {
        // Starting from the process id gives test runs at the same time different ports; process
        // 45123 begins at 25123. A port that can't be opened is taken off the prefixes again, and
        // the next one is tried.
        for (var port = 20000 + Environment.ProcessId % 20000; ; port++)
        {
            address = $"http://127.0.0.1:{port}/";
            server.Prefixes.Add(address);
            try
            {
                server.Start();
                break;
            }
            catch (HttpListenerException)
            {
                server.Prefixes.Clear();
            }
        }

        _ = Serve();
    }

    /// <summary>
    /// Closing the server also ends the wait for the next call, and with it the loop in Serve.
    /// </summary>
    public void Dispose() => server.Close();

    [Fact]
    public void A_form_arrives_and_the_answer_comes_back_between_frames()
    {
        var request = WebRequest.Post(address + "echo", new WebForm().Add("who", "刘备").Add("log", [1, 2, 3], "log.txt"));
        request.Headers["Token"] = "secret";
        request.Send();
        // Waits without stepping a frame: the status has arrived, yet the request may not be done
        // before the next frame.
        SpinWait.SpinUntil(() => request.Status != 0, 5000);
        Assert.False(request.IsDone);
        Finish(request);

        Assert.Null(request.Error);
        Assert.Equal((200, "secret"), (request.Status, request.AnswerHeader("token")));
        Assert.Contains("POST multipart/form-data", request.Text);
        Assert.Contains("刘备", request.Text);
        Assert.Contains("filename=log.txt", request.Text);
    }

    [Fact]
    public void A_body_streams_to_its_receiver_and_an_error_page_does_not()
    {
        var file = new MemoryStream();
        var good = WebRequest.Get(address + "large");
        // The server ignores the range and sends everything, but returns the header as
        // Range-Asked, so the test can see that it was sent.
        good.Headers["Range"] = "bytes=40-100";
        good.Receiver = piece => file.Write(piece.Span);
        Finish(good.Send());
        Assert.Equal((300_000, 300_000L, 1f), (file.Length, good.ReceivedBytes, good.Progress));
        Assert.Equal("bytes=40-100", good.AnswerHeader("Range-Asked"));
        // Pieces given to a receiver aren't gathered in the request as well.
        Assert.Empty(good.Bytes);

        // Emptied, so that a length of 0 below proves that the error page never reached the
        // receiver. Its text must be in the request instead.
        file.SetLength(0);
        var bad = WebRequest.Get(address + "missing");
        bad.Receiver = piece => file.Write(piece.Span);
        Finish(bad.Send());
        Assert.Equal((0, 404, "no such page"), (file.Length, bad.Status, bad.Text));
        Assert.Contains("404", bad.Error);
    }

    [Fact]
    public void Web_requests_without_an_answer_end_with_an_error()
    {
        var slow = WebRequest.Get(address + "slow");
        slow.TimeoutSeconds = 0.1;
        var aborted = WebRequest.Get(address + "slow").Send();
        aborted.Abort();
        var refused = WebRequest.Get("http://127.0.0.1:1/").Send();
        var invalid = WebRequest.Get("no address").Send();
        // The four fail in different ways: no answer in time, aborted by the caller, no server at
        // the port, and no valid address. None gets a status, so it stays 0.
        Finish(slow.Send(), aborted, refused, invalid);

        Assert.Equal(("Request timeout", "Request aborted"), (slow.Error, aborted.Error));
        Assert.All([slow, aborted, refused, invalid], request => Assert.Equal((false, 0), (request.Succeeded, request.Status)));
        // Failed requests must not leave work running in the background.
        Assert.Equal(0, Background.Running);
    }

    /// <summary>
    /// The first page is 100 million zero bytes that pack to far less than the limit, so the limit
    /// must count unpacked bytes. The second sends a byte about every 0.1 seconds, so the timeout
    /// of 0.5 must cover the whole answer and not the pause between pieces.
    /// </summary>
    [Theory]
    [InlineData("swollen", "longer than 1000000 bytes")]
    [InlineData("trickle", "Request timeout")]
    public void A_web_answer_that_is_too_long_or_too_slow_ends_with_an_error(string page, string error)
    {
        var request = WebRequest.Get(address + page);
        request.MostBytes = 1_000_000;
        request.TimeoutSeconds = page == "trickle" ? 0.5 : 10;
        Finish(request.Send());
        Assert.Contains(error, request.Error);
        // The headers arrived before the failure, so the status stays 200 beside the error.
        Assert.Equal(200, request.Status);
        Assert.True(request.ReceivedBytes <= request.MostBytes);
        Assert.Empty(request.Bytes);
    }

    private static void Finish(params WebRequest[] requests)
    {
        // Sleeping gives the background real time, and the step lets finished requests complete.
        // After 1000 rounds, at least about 5 seconds, the assertion below fails instead of
        // waiting on.
        for (var i = 0; i < 1000 && !requests.All(request => request.IsDone); i++)
        {
            Thread.Sleep(5);
            Frame.Step(0.01);
        }

        Assert.All(requests, request => Assert.True(request.IsDone));
    }

    private async Task Serve()
    {
        while (server.IsListening)
        {
            var call = await server.GetContextAsync();
            // A call to /slow is taken but never answered, and the loop goes on, so it doesn't
            // hold up the others.
            if (call.Request.Url!.AbsolutePath != "/slow")
                await Answer(call);
        }
    }

    private static async Task Answer(HttpListenerContext call)
    {
        var (status, body) = call.Request.Url!.AbsolutePath switch
        {
            "/echo" => (200, Encoding.UTF8.GetBytes(
                $"{call.Request.HttpMethod} {call.Request.ContentType}\n{await new StreamReader(call.Request.InputStream).ReadToEndAsync()}")),
            "/large" => (200, new byte[300_000]),
            "/swollen" => (200, Pack(new byte[100_000_000])),
            "/trickle" => (200, new byte[100]),
            _ => (404, "no such page"u8.ToArray()),
        };
        call.Response.StatusCode = status;
        call.Response.Headers["Token"] = call.Request.Headers["Token"];
        call.Response.Headers["Range-Asked"] = call.Request.Headers["Range"];
        // For /swollen this is the packed length, so the header gives no hint of the real size.
        call.Response.ContentLength64 = body.Length;
        if (call.Request.Url.AbsolutePath == "/swollen")
            call.Response.Headers["Content-Encoding"] = "gzip";
        // The slow page goes out byte by byte, the others in one piece; the flush sends each piece
        // at once, and a length of 1 is what triggers the pause.
        foreach (var piece in call.Request.Url.AbsolutePath == "/trickle" ? body.Chunk(1) : [body])
        {
            await call.Response.OutputStream.WriteAsync(piece);
            await call.Response.OutputStream.FlushAsync();
            if (piece.Length == 1)
                await Task.Delay(100);
        }

        call.Response.Close();
    }

    private static byte[] Pack(byte[] content)
    {
        var packed = new MemoryStream();
        // The packer writes the end of its data when disposed, so the block must close before the
        // bytes are taken. ToArray still works on the stream closed with it.
        using (var packer = new GZipStream(packed, CompressionLevel.Optimal))
            packer.Write(content);
        return packed.ToArray();
    }
}
