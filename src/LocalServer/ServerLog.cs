using System.Collections.Concurrent;

namespace Hufu.LocalServer;

/// <summary>What went wrong on the servers, for people who read along and for tests that want none of it.</summary>
public sealed class ServerLog(Action<string>? write)
{
    private readonly ConcurrentQueue<string> unanswered = [];
    private readonly ConcurrentQueue<string> faults = [];

    /// <summary>The names of the requests that no server answers, in the order they came.</summary>
    public IReadOnlyCollection<string> UnansweredRequests => unanswered;

    /// <summary>Errors of the servers' own.</summary>
    public IReadOnlyCollection<string> Faults => faults;

    internal void Unanswered(MessageId request)
    {
        unanswered.Enqueue(request.ToString());
        write?.Invoke($"Nobody answers {request}");
    }

    internal void Fault(MessageId request, Exception fault)
    {
        faults.Enqueue($"{request}: {fault}");
        write?.Invoke($"{request} failed: {fault}");
    }

    internal void Info(string text) => write?.Invoke(text);
}
