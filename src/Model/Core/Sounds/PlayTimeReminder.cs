using System.Globalization;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Counts how long an account has played today and reminds the player after some hours. A day begins at five o'clock UTC. The count continues if the
/// game is restarted on the same day.
/// </summary>
public sealed class PlayTimeReminder
{
    private const int Hour = 3600;
    private const int Day = 24 * Hour;
    private const int DayStart = 5 * Hour;

    private readonly string key;
    private readonly int firstHours;
    private readonly int intervalHours;
    private readonly Action<int> remind;
    private int played;
    private int nextHours;
    private long day;
    private GameTask? task;

    private PlayTimeReminder(string uid, int firstHours, int intervalHours, Action<int> remind)
    {
        key = $"{uid}accumulateOnlineTime";
        this.firstHours = nextHours = firstHours;
        this.intervalHours = intervalHours;
        this.remind = remind;
    }

    private static long Today => (Util.UnixNow - DayStart) / Day;

    /// <summary>Starts to count how long the account plays today. Returns null if there is no account id.</summary>
    /// <param name="isFirstOfDay">Whether this is the account's first login today. The count then starts from zero.</param>
    /// <param name="firstHours">Hours until the first reminder.</param>
    /// <param name="intervalHours">Hours between further reminders.</param>
    /// <param name="remind">Receives the number of hours played.</param>
    public static PlayTimeReminder? Start(string uid, bool isFirstOfDay, int firstHours, int intervalHours, Action<int> remind)
    {
        if (uid.Length == 0)
        {
            Log.Info("SDK does not SetData uid or uid is null or empty!");
            return null;
        }

        var reminder = new PlayTimeReminder(uid, firstHours, intervalHours, remind);
        if (!isFirstOfDay)
            reminder.Continue();
        reminder.day = Today;
        reminder.task = GameApp.StartCoroutine(reminder.Count());
        GameApp.OnQuit += reminder.Stop;
        return reminder;
    }

    /// <summary>Stops counting and saves the count. Called at logout and when the game quits.</summary>
    public void Stop()
    {
        GameApp.OnQuit -= Stop;
        task?.Stop();
        Preferences.Set(key, played.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Continues with the play time that was saved when the game was last closed. Reminders that were already shown aren't repeated.
    /// </summary>
    private void Continue()
    {
        if (!int.TryParse(Preferences.GetText(key), CultureInfo.InvariantCulture, out played) || played < firstHours * Hour)
            return;
        nextHours += intervalHours * ((played - firstHours * Hour) / (Hour * intervalHours) + 1);
    }

    private IEnumerator<Wait> Count()
    {
        while (true)
        {
            played++;
            if (day != Today || played > Day)
            {
                day = Today;
                played = 0;
                nextHours = firstHours;
            }

            if (played / Hour >= nextHours)
            {
                remind(nextHours);
                nextHours += intervalHours;
            }

            yield return Wait.RealSeconds(1);
        }
    }
}
