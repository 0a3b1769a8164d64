/*
 * Runs an HTTP server on a free loopback port and passes each request to the test's callback. One
 * loop serves the requests in turn until Dispose closes the listener, so callbacks don't overlap.
 */
using System.Net;
using System.Net.Sockets;

namespace Hufu.Core.Tests;

/// <summary>A small local HTTP server with answers that the test defines.</summary>
internal sealed class WebHost : IDisposable
{
    private readonly HttpListener listener = new();

    public WebHost(Action<HttpListenerRequest, HttpListenerResponse> answer)
    {
        // Port 0 lets the system choose a free port, which HttpListener can't do itself. The probe
        // must release the port before the listener takes it.
        using (var probe = new TcpListener(IPAddress.Loopback, 0))
        {
            probe.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}";
        }

        listener.Prefixes.Add($"{Address}/");
        listener.Start();
        _ = Serve(answer);
    }

    public string Address { get; }

    public void Dispose() => listener.Close();

    private async Task Serve(Action<HttpListenerRequest, HttpListenerResponse> answer)
    {
        while (listener.IsListening)
        {
            HttpListenerContext call;
            try
            {
                // Closing the listener makes a waiting call throw, and that ends the loop.
                call = await listener.GetContextAsync();
            }
            catch (Exception fault) when (fault is HttpListenerException or ObjectDisposedException)
            {
                return;
            }

            try
            {
                // The callback may close or abort the response itself. The errors that this can
                // cause, ObjectDisposedException among them, end just this call.
                answer(call.Request, call.Response);
                call.Response.Close();
            }
            catch (Exception fault) when (fault is HttpListenerException or InvalidOperationException)
            {
                call.Response.Abort();
            }
        }
    }
}
