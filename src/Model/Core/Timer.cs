using System.Globalization;
using System.Text.Json;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Delayed and repeating calls on real time. Pending calls end with the scene in which they were asked for.
/// The one clock that agrees with the servers is <see cref="Now"/>.
/// </summary>
public sealed class Timer : GoSingleton2<Timer>
{
    /// <summary>The login waits for the time service, but not for long.</summary>
    private const double ServiceTimeout = 5;

    private static int lastId;

    private static GameClock clock = GameClock.OfDevice();

    private readonly List<Pending> timers = [];
    private bool hasServiceTime;

    /// <summary>Real seconds since the process started; they pass while the world stands still.</summary>
    public static double CurrentTime => Time.RealNow;

    /// <summary>The server's time as this device's local date and time.</summary>
    public static DateTime Now => clock.Now.LocalDateTime;

    /// <summary>The server's time as the clocks on its wall show it.</summary>
    public static DateTime ZoneNow => clock.Now.DateTime;

    /// <summary>The server's offset from UTC in hours.</summary>
    public static int Zone { get; private set; } = 8;

    /// <summary>Runs the call once, in the first frame that comes so many seconds from now. The answer cancels it.</summary>
    public static int once(double seconds, Action call) => Instance.Add(seconds, call, repeats: false);

    /// <summary>Runs the call again and again, at most once a frame. The answer cancels it.</summary>
    public static int on(double seconds, Action call) => Instance.Add(seconds, call, repeats: true);

    /// <summary>Cancels a call. Ids are never used twice, so an old one does no harm.</summary>
    public static void remove(int id)
    {
        // While a scene goes, asking for the instance would make one that never runs.
        foreach (var timer in Existing?.timers ?? [])
        {
            if (timer.Id == id)
                timer.IsOver = true;
        }
    }

    /// <summary>Sets the game's clock to the time of the game server, unless the time service has answered already.</summary>
    public static void setServerTime(int unixSeconds)
    {
        if (!Instance.hasServiceTime)
            clock = new GameClock(DateTimeOffset.FromUnixTimeSeconds(unixSeconds).ToOffset(clock.Start.Offset), CurrentTime);
    }

    /// <summary>Sets the game's clock from a time service. Whatever comes of it, the game goes on.</summary>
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

    /// <summary>Reads an answer like {"time":"2024-05-01 12:00:00","zone":8}: the clock on the wall there, and its hours from UTC.</summary>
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

    /// <summary>An instant and the reading of the game's stopwatch at which it was right.</summary>
    private readonly record struct GameClock(DateTimeOffset Start, double Mark)
    {
        public DateTimeOffset Now => Start.AddSeconds(CurrentTime - Mark);

        public static GameClock OfDevice() => new(DateTimeOffset.Now, CurrentTime);
    }
}
