using System.Diagnostics.CodeAnalysis;
using Hufu.Engine;

namespace Hufu.Game.Voices;

/// <summary>Something asked of the voice service under the player's key. It can be asked once more, under another one.</summary>
internal sealed class KeyedRequest
{
    private const int Forbidden = 403;

    private readonly Func<WebRequest> make;
    private readonly double ends;
    private bool isRepeated;

    /// <param name="make">Writes it anew each time.</param>
    /// <param name="timeout">Milliseconds for all of it.</param>
    /// <param name="key">The key that the service has given last.</param>
    public KeyedRequest(Func<WebRequest> make, int timeout, string key)
    {
        this.make = make;
        Timeout = timeout;
        ends = Time.RealNow + timeout / 1000.0;
        Send(key);
    }

    public int Timeout { get; }

    public string Key { get; private set; }

    public WebRequest Answer { get; private set; }

    /// <summary>The service doesn't know the key, and there is time for another.</summary>
    public bool NeedsKey => Answer is { IsDone: true, Status: Forbidden } && !isRepeated && Time.RealNow < ends;

    public void Repeat(string key)
    {
        isRepeated = true;
        Send(key);
    }

    [MemberNotNull(nameof(Key), nameof(Answer))]
    private void Send(string key)
    {
        Key = key;
        Answer = make();
        Answer.TimeoutSeconds = ends - Time.RealNow;
        Answer.Headers["Voice-Key"] = key;
        Answer.Send();
    }
}
