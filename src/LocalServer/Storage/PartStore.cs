using System.Reflection;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Storage;

/// <summary>
/// Loads the realm's stored data piece by piece, and saves the changes. Each piece is a <see cref="Part"/>. A request only loads the parts that it
/// uses, so it doesn't become slower when the realm grows.
/// </summary>
internal sealed class PartStore(Realm realm, RealmFile file) : IDisposable
{
    /// <summary>Due time of data that needs no update.</summary>
    private const uint Never = 0;

    private static readonly Dictionary<string, Type> kinds = typeof(Part).Assembly.GetTypes()
        .Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(Part)))
        .ToDictionary(KindOf);

    private readonly Dictionary<(Type, string), Slot> slots = [];
    private readonly Dictionary<Type, byte[]> blanks = [];
    private readonly List<Slot> fetched = [];
    private readonly PartCodec codec = new(realm);

    /// <summary>All types of stored data (the subclasses of <see cref="Part"/>), by their names in the file.</summary>
    public static IReadOnlyDictionary<string, Type> Kinds => kinds;

    public RealmFile File => file;

    public Part Get(Type type, string owner)
    {
        var slot = Load(type, owner);
        if (!slot.IsFetched)
            Note(slot);
        return slot.Part;
    }

    public Part Get(Appointment appointment) => Get(kinds[appointment.Kind], appointment.Owner);

    /// <summary>For reading only. To change the data, use <see cref="Get(Type, string)"/>.</summary>
    public Part Peek(Type type, string owner) => Load(type, owner).Part;

    /// <summary>Returns which part of the realm's data must be updated next. Null if nothing must be updated by the given time.</summary>
    public Appointment? NextDue(uint until)
    {
        while (file.NextDue(until) is { } next)
        {
            if (kinds.ContainsKey(next.Kind))
                return next;
            file.SetDue(next with { Due = Never });
        }
        return null;
    }

    public void Postpone(Appointment appointment, uint until)
    {
        file.SetDue(appointment with { Due = until });
        slots.Remove((kinds[appointment.Kind], appointment.Owner));
    }

    /// <summary>Saves all data that the current transaction has changed, and sends the changes to the clients.</summary>
    public void Accept()
    {
        var changes = new List<Change>();
        for (var done = 0; done < fetched.Count;)
        {
            var first = changes.Count;
            for (; done < fetched.Count; done++)
            {
                if (Compare(fetched[done]) is { } change)
                    changes.Add(change);
            }

            // Send the changes to the clients. The code that creates the messages may read more parts, which are then added to the list "fetched". If
            // this happens, the outer loop runs again and checks the added parts for changes.
            Push(changes.Skip(first));
        }

        // Write the changes to the file last, so that the file stays unchanged if the code above throws an exception.
        foreach (var change in changes)
            Write(change);
        foreach (var slot in fetched)
        {
            slot.IsFetched = false;

            // Remove empty parts from memory. A request for data that doesn't exist, for example for an unknown voice message, creates an empty part.
            // Without the removal, a client could fill the memory with such requests.
            if (slot is { Stored: null, Part: RealmPart, Owner.Length: > 0 })
                slots.Remove((slot.Part.GetType(), slot.Owner));
        }
        fetched.Clear();
    }

    /// <summary>
    /// Undoes the changes of the current transaction. Removes the changed data from memory, so that the old data is loaded from the file when it is
    /// next needed.
    /// </summary>
    public void Undo()
    {
        foreach (var slot in fetched)
            slots.Remove((slot.Part.GetType(), slot.Owner));
        fetched.Clear();
    }

    /// <summary>Saves all accepted changes to the file.</summary>
    public void Commit() => file.Commit();

    /// <summary>Discards everything since the last commit.</summary>
    public void Abandon()
    {
        slots.Clear();
        fetched.Clear();
        file.RollBack();
    }

    public void Dispose() => file.Dispose();

    private static string KindOf(Type type) => type.GetCustomAttribute<StoredAsAttribute>()?.Name ?? type.Name;

    private void Note(Slot slot)
    {
        slot.IsFetched = true;
        fetched.Add(slot);
    }

    private Slot Load(Type type, string owner)
    {
        if (slots.TryGetValue((type, owner), out var slot))
            return slot;
        var kind = KindOf(type);
        var (stored, due) = file.Read(kind, owner);
        slots.Add((type, owner), slot = new Slot(kind, owner, Make(type, owner, stored)) { Stored = stored, Due = due });
        if (stored == null)
        {
            Note(slot);
            slot.Part.Begin();
        }
        else
        {
            slot.Part.Check();
        }

        return slot;
    }

    private Part Make(Type type, string owner, byte[]? stored)
    {
        var part = (Part)Activator.CreateInstance(type)!;
        part.Attach(realm, owner);
        if (stored != null)
            codec.Read(stored, part);
        return part;
    }

    private byte[] Blank(Slot slot)
    {
        var type = slot.Part.GetType();
        if (!blanks.TryGetValue(type, out var blank))
            blanks.Add(type, blank = codec.Write(Make(type, slot.Owner, null)).ToArray());
        return blank;
    }

    private Change? Compare(Slot slot)
    {
        var nextUpdate = slot.Part.Due;
        var due = nextUpdate == Never ? Never : Math.Max(nextUpdate, realm.Now);
        var before = slot.Stored ?? Blank(slot);
        var form = codec.Write(slot.Part);
        var isChanged = !form.SequenceEqual(before);
        if (!isChanged && due == slot.Due)
            return null;
        return new Change(slot, isChanged ? form.ToArray() : before, due, isChanged);
    }

    private void Push(IEnumerable<Change> changes)
    {
        var told = changes.Where(change => change.IsChanged).Select(change => change.Slot).Where(slot => slot.Part is IPushed && IsWatched(slot.Part));
        realm.Outbox.UsualTurn = PushTurn.Records;
        try
        {
            foreach (var slot in told.OrderBy(slot => ((IPushed)slot.Part).Order))
                ((IPushed)slot.Part).PushSince(Make(slot.Part.GetType(), slot.Owner, slot.Stored));
        }
        finally
        {
            realm.Outbox.UsualTurn = PushTurn.AfterRecords;
        }
    }

    private bool IsWatched(Part part) =>
        part is RulerPart own && !((IPushed)part).IsPublic ? own.Player.IsPresent : realm.Rulers.Present.Count > 0;

    private void Write(Change change)
    {
        var slot = change.Slot;
        var isBlank = change.Due == Never && change.Form.AsSpan().SequenceEqual(Blank(slot));
        slot.Stored = isBlank ? null : change.Form;
        slot.Due = change.Due;
        if (isBlank)
            file.Delete(slot.Kind, slot.Owner);
        else
            file.Write(new Appointment(slot.Kind, slot.Owner, change.Due), change.Form);
    }

    private sealed record Change(Slot Slot, byte[] Form, uint Due, bool IsChanged);

    private sealed record Slot(string Kind, string Owner, Part Part)
    {
        /// <summary>The bytes that the realm's file contains for this part. Null if the part isn't in the file.</summary>
        public byte[]? Stored { get; set; }

        public uint Due { get; set; }

        public bool IsFetched { get; set; }
    }
}
