using System.Collections.Concurrent;

namespace Hufu.LocalServer;

/// <summary>Records errors and notes of the servers, for developers who watch the log and for tests that fail on any error.</summary>
public sealed class ServerLog(Action<string>? write)
{
    /// <summary>Number of entries that each list keeps. It limits the memory that a client can use up with bad requests.</summary>
    private const int MaxKept = 200;

    private readonly ConcurrentQueue<string> unanswered = [];
    private readonly ConcurrentQueue<string> faults = [];

    /// <summary>Names of the received requests that have no handler, in order of arrival.</summary>
    public IReadOnlyCollection<string> UnansweredRequests => unanswered;

    /// <summary>Exceptions thrown on the servers.</summary>
    public IReadOnlyCollection<string> Faults => faults;

    internal void Unanswered(MessageId request)
    {
        Keep(unanswered, request.ToString());
        write?.Invoke($"Nobody answers {request}");
    }

    /// <summary>Tells developers something that isn't an error.</summary>
    internal void Note(string line) => write?.Invoke(line);

    /// <param name="where">The request or task that failed.</param>
    /// <param name="fault">The exception.</param>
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
