using Hufu.LocalServer.Net;
using Hufu.LocalServer.Storage;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Ground;

/// <summary>
/// Runs all changes to the realm as transactions, one after another. A transaction starts when a client sends a request, or when a piece of the
/// stored data (a <see cref="Part"/>) must be updated. Each transaction succeeds completely or changes nothing.
/// </summary>
internal sealed class Transactions(Realm realm, PartStore store, Action<RealmTrouble>? complain) : IDisposable
{
    /// <summary>
    /// Limit that prevents endless updates of the same piece of data. Updates normally change the due time, which says when the data must be updated
    /// next. If the due time is still the same after this number of updates, there is an error in the program. The next update is then postponed.
    /// </summary>
    private const int MostUpdatesInARow = 1_000;

    private const uint SecondsUntilRetry = 10 * GameCalendar.Minute;

    /// <summary>While a problem lasts, the player is told of it again after this time.</summary>
    private const uint SecondsUntilReminder = 10 * GameCalendar.Minute;

    private readonly Lock gate = new();
    private readonly Queue<Action> later = [];
    private readonly List<Action> laterDrafts = [];
    private RealmTrouble? told;
    private double toldAt;
    private bool isClosed;

    /// <summary>
    /// Brings the realm up to the present, runs the work, saves the changes, and only then sends messages to clients. If the work or the saving
    /// fails, all changes are undone and the exception is thrown again.
    /// </summary>
    public void Run(Action work)
    {
        lock (gate)
        {
            ObjectDisposedException.ThrowIf(isClosed, realm);
            realm.Clock.Read();
            Durably(CatchUp);
            Durably(() =>
            {
                Wholly(work);
                DoWhatWasPutOff();
            });
        }
    }

    /// <summary>
    /// Like <see cref="Run"/>, but throws no exception if the realm is closed or its file can't be used. The work then has no effect. Use this for
    /// work that no client waits for.
    /// </summary>
    public void RunIfOpen(Action work)
    {
        lock (gate)
        {
            if (isClosed)
                return;
            try
            {
                Run(work);
            }
            catch (RealmFileException)
            {
                // Ignore the exception: the player has already been told that the realm's file can't be written.
            }
        }
    }

    /// <summary>
    /// Makes the transactions of other threads wait until the returned scope is disposed. To change stored data inside the scope, call <see
    /// cref="Run"/>.
    /// </summary>
    public Lock.Scope Between() => gate.EnterScope();

    public void Afterwards(Action work) => laterDrafts.Add(work);

    public void Dispose()
    {
        lock (gate)
        {
            isClosed = true;
            store.Dispose();
        }
    }

    private void Durably(Action work)
    {
        try
        {
            work();
            store.Commit();
        }
        catch (RealmFileException fault)
        {
            store.Abandon();
            realm.Outbox.DropAll();
            later.Clear();
            Complain(fault.Trouble);
            throw;
        }
        realm.Outbox.Send();
    }

    private void Complain(RealmTrouble trouble)
    {
        if (trouble.Kind == told?.Kind && realm.Clock.Present < toldAt + SecondsUntilReminder)
            return;
        told = trouble;
        toldAt = realm.Clock.Present;
        complain?.Invoke(trouble);
    }

    private void Wholly(Action work)
    {
        try
        {
            work();
            store.Accept();
            realm.Outbox.Accept();
            laterDrafts.ForEach(later.Enqueue);
        }
        catch
        {
            store.Undo();
            realm.Outbox.DropDrafts();
            throw;
        }
        finally
        {
            laterDrafts.Clear();
        }
    }

    private void CatchUp()
    {
        var clock = realm.Clock;
        var last = default(Appointment);
        var updatesInARow = 0;
        while (store.NextDue((uint)clock.Present) is { } next)
        {
            updatesInARow = next == last ? updatesInARow + 1 : 1;
            last = next;
            clock.Moment = next.Due;
            try
            {
                if (updatesInARow > MostUpdatesInARow)
                    throw new InvalidOperationException("It is still due after it has advanced.");
                Wholly(() => Wake(store.Get(next)));
            }
            catch (Exception fault) when (fault is not RealmFileException)
            {
                realm.Log.Fault($"The clock of {next.Kind} {next.Owner}", fault);
                store.Postpone(next, (uint)clock.Present + SecondsUntilRetry);
            }
            DoWhatWasPutOff();
        }
        clock.Moment = clock.Present;
    }

    private void Wake(Part part)
    {
        if (part is RulerPart { Player: var player })
            player.Get<RulerDays>().Advance();
        if (part.Due != 0 && part.Due <= realm.Now)
            part.Advance();
    }

    private void DoWhatWasPutOff()
    {
        while (later.TryDequeue(out var work))
        {
            try
            {
                Wholly(work);
            }
            catch (Refusal)
            {
                // The game's rules don't allow this work now, so skip it. This isn't an error, so nothing is logged.
            }
            catch (Exception fault) when (fault is not RealmFileException)
            {
                realm.Log.Fault("Work that was put off", fault);
            }
        }
    }
}
