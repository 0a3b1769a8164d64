using Hufu.LocalServer.Net;
using Hufu.LocalServer.Storage;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Ground;

/// <summary>Lets things happen in the realm one after another, each wholly or not at all: requests, and what falls due by itself.</summary>
internal sealed class Transactions(Realm realm, PartStore store, Action<RealmTrouble>? complain) : IDisposable
{
    /// <summary>A part that is woken this often at one moment never comes to an end.</summary>
    private const int MostWakings = 1_000;

    /// <summary>A part whose clock has failed is left alone for so many seconds.</summary>
    private const uint RestAfterFault = 10 * GameCalendar.Minute;

    private readonly Lock gate = new();
    private readonly Queue<Action> later = [];
    private readonly List<Action> laterDrafts = [];
    private RealmTrouble? trouble;
    private bool isClosed;

    /// <summary>
    /// Brings the realm up to the present, does the work, stores what it changed and only then tells the clients. If the work throws,
    /// or the file doesn't take it, nothing of it has happened and the exception goes on.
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

    /// <summary>For what nobody waits for: it doesn't happen while the servers stop, or when the file has no room for it.</summary>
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
                // The player has been told about the file.
            }
        }
    }

    /// <summary>For what must not meet a transaction, but changes nothing that is stored.</summary>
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
            if (store.Commit())
                trouble = null;
        }
        catch (RealmFileException fault)
        {
            store.Abandon();
            realm.Outbox.DropAll();
            later.Clear();
            if (trouble?.Kind != fault.Trouble.Kind)
                complain?.Invoke(trouble = fault.Trouble);
            throw;
        }
        realm.Outbox.Send();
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
        var wakings = 0;
        while (store.NextDue((uint)clock.Present) is { } next)
        {
            wakings = next == last ? wakings + 1 : 1;
            last = next;
            clock.Moment = next.Due;
            try
            {
                if (wakings > MostWakings)
                    throw new InvalidOperationException("It is still due after it has advanced.");
                Wholly(() => Wake(store.Get(next)));
            }
            catch (Exception fault) when (fault is not RealmFileException)
            {
                realm.Log.Fault($"The clock of {next.Kind} {next.Owner}", fault);
                store.Postpone(next, (uint)clock.Present + RestAfterFault);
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
                // The rules don't allow it, so it doesn't happen.
            }
            catch (Exception fault) when (fault is not RealmFileException)
            {
                realm.Log.Fault("Work that was put off", fault);
            }
        }
    }
}
