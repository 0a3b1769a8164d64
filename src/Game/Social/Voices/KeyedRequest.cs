using System.Diagnostics.CodeAnalysis;
using Hufu.Engine;

namespace Hufu.Game.Voices;

/// <summary>
/// A request to the voice service that contains the player's key. If the service refuses the key, the request can be repeated once with a new one.
/// </summary>
internal sealed class KeyedRequest
{
    private const int Forbidden = 403;

    private readonly Func<WebRequest> make;
    private readonly double ends;
    private bool isRepeated;

    /// <param name="make">Creates the request for each attempt.</param>
    /// <param name="timeout">Milliseconds for all attempts together.</param>
    /// <param name="key">The player's current key for the voice service.</param>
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

    /// <summary>Whether the service has refused the key and there is time left to repeat the request.</summary>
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
