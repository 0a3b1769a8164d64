using System.Collections.Concurrent;

namespace Hufu.LocalServer;

/// <summary>What went wrong on the servers, for people who read along and for tests that want none of it.</summary>
public sealed class ServerLog(Action<string>? write)
{
    /// <summary>A client that asks wrongly all day must not fill the memory.</summary>
    private const int MaxKept = 200;

    private readonly ConcurrentQueue<string> unanswered = [];
    private readonly ConcurrentQueue<string> faults = [];

    /// <summary>The names of the requests that no server answers, in the order they came.</summary>
    public IReadOnlyCollection<string> UnansweredRequests => unanswered;

    /// <summary>Errors of the servers' own.</summary>
    public IReadOnlyCollection<string> Faults => faults;

    internal void Unanswered(MessageId request)
    {
        Keep(unanswered, request.ToString());
        write?.Invoke($"Nobody answers {request}");
    }

    /// <param name="where">The request or task that failed.</param>
    /// <param name="fault">What happened.</param>
    internal void Fault(string where, Exception fault)
    {
        Keep(faults, $"{where}: {fault}");
        write?.Invoke($"{where} failed: {fault}");
    }

    private static void Keep(ConcurrentQueue<string> lines, string line)
    {
        if (lines.Count < MaxKept)
            lines.Enqueue(line);
    }
}
