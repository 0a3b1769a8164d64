using System.Globalization;
using System.Text.Json;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Runs delayed and repeated calls in real time. They are cancelled when the scene changes. <see cref="Now"/> is the server's time.
/// </summary>
public sealed class Timer : GoSingleton2<Timer>
{
    /// <summary>Maximum number of seconds to wait for the time service. The player can't log in during this time, so the limit is short.</summary>
    private const double ServiceTimeout = 5;

    private static int lastId;

    private static GameClock clock = GameClock.OfDevice();

    private readonly List<Pending> timers = [];
    private bool hasServiceTime;

    /// <summary>Real seconds since the process started. They also pass while the game is paused.</summary>
    public static double CurrentTime => Time.RealNow;

    /// <summary>The server's time, converted to the time zone of this device.</summary>
    public static DateTime Now => clock.Now.LocalDateTime;

    /// <summary>The server's time in the server's time zone.</summary>
    public static DateTime ZoneNow => clock.Now.DateTime;

    /// <summary>
    /// Returns the time that has passed since a local time. Unlike a subtraction of two local times, this is also correct when summer time begins or
    /// ends in between.
    /// </summary>
    public static TimeSpan Since(DateTime time) => clock.Now.UtcDateTime - time.ToUniversalTime();

    /// <summary>The server's offset from UTC in hours.</summary>
    public static int Zone { get; private set; } = 8;

    /// <summary>Runs the call once, after the given number of seconds.</summary>
    /// <returns>An id that cancels the call, see <see cref="remove"/>.</returns>
    public static int once(double seconds, Action call) => Instance.Add(seconds, call, repeats: false);

    /// <summary>Runs the call repeatedly, at most once per frame.</summary>
    /// <param name="seconds">Seconds between two calls.</param>
    /// <returns>An id that cancels the call, see <see cref="remove"/>.</returns>
    public static int on(double seconds, Action call) => Instance.Add(seconds, call, repeats: true);

    /// <summary>
    /// Cancels a delayed or repeated call. Does nothing if the call is already over. Ids are never reused, so this can't cancel a different call.
    /// </summary>
    public static void remove(int id)
    {
        // Don't use Instance here. While a scene is being destroyed, Instance would create a new Timer, which would never run.
        foreach (var timer in Existing?.timers ?? [])
        {
            if (timer.Id == id)
                timer.IsOver = true;
        }
    }

    /// <summary>Sets the game's clock to the time of the game server, unless the time service has already set it.</summary>
    public static void setServerTime(long unixSeconds)
    {
        if (!Instance.hasServiceTime)
            clock = new GameClock(DateTimeOffset.FromUnixTimeSeconds(unixSeconds).ToOffset(clock.Start.Offset), CurrentTime);
    }

    /// <summary>Sets the game's clock to the time of a time service. If the service fails, the clock stays as it is.</summary>
    public static IEnumerator<Wait> GetTime(string address)
    {
        if (address.Length == 0)
        {
            Log.Info("ServerTime Url Is Null");
            yield break;
        }

        var request = WebRequest.Get(address);
        request.TimeoutSeconds = ServiceTimeout;
        yield return Wait.For(request.Send());
        if (request.Error != null)
            Log.Error($"ServerTime Get Fail:{request.Error}");
        else
            TakeServiceTime(request.Text);
    }

    protected override void OnUpdate()
    {
        timers.RemoveAll(static timer => timer.IsOver);
        var count = timers.Count;
        for (var i = 0; i < count; i++)
        {
            var timer = timers[i];
            if (timer.IsOver || CurrentTime - timer.Start < timer.Seconds)
                continue;
            timer.Start = CurrentTime;
            timer.IsOver = !timer.Repeats;
            Guard.Run(timer.Call);
        }
    }

    /// <summary>
    /// Reads the time service's reply, like {"time":"2024-05-01 12:00:00","zone":8}. "zone" is the number of hours by which this time is ahead of
    /// UTC.
    /// </summary>
    private static void TakeServiceTime(string json)
    {
        try
        {
            using var answer = JsonDocument.Parse(json);
            if (answer.RootElement.TryGetProperty("zone", out var zone))
                Zone = zone.GetInt32();
            var time = DateTime.Parse(answer.RootElement.GetProperty("time").GetString()!, CultureInfo.InvariantCulture);
            clock = new GameClock(new DateTimeOffset(DateTime.SpecifyKind(time, DateTimeKind.Unspecified), TimeSpan.FromHours(Zone)), CurrentTime);
            Instance.hasServiceTime = true;
            Log.Info($"NowZone:{ZoneNow.ToString(CultureInfo.InvariantCulture)} Now:{Now.ToString(CultureInfo.InvariantCulture)}");
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or KeyNotFoundException or FormatException or ArgumentException)
        {
            Log.Error($"ServerTime can't be read: {fault.Message}");
        }
    }

    private int Add(double seconds, Action call, bool repeats)
    {
        timers.Add(new Pending(++lastId, seconds, call, repeats) { Start = CurrentTime });
        return lastId;
    }

    private sealed record Pending(int Id, double Seconds, Action Call, bool Repeats)
    {
        public double Start { get; set; }

        public bool IsOver { get; set; }
    }

    /// <summary>A clock that was set to a certain time and has been running since then.</summary>
    /// <param name="Start">The time to which the clock was set.</param>
    /// <param name="Mark">The value of <see cref="CurrentTime"/> at the moment when the clock was set.</param>
    private readonly record struct GameClock(DateTimeOffset Start, double Mark)
    {
        public DateTimeOffset Now => Start.AddSeconds(CurrentTime - Mark);

        public static GameClock OfDevice() => new(DateTimeOffset.Now, CurrentTime);
    }
}
