using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Ground;

/// <summary>
/// Base class for stored data; derive from <see cref="RulerPart"/> or <see cref="RealmPart"/>. All fields are stored under their names. They can be
/// numbers, strings, messages, rulers, arrays, lists, sets, dictionaries, ledgers, and plain types made of these. Fetch a part each time you need it
/// instead of keeping a reference, because a refused request replaces the object.
/// </summary>
internal abstract class Part
{
    public Realm Realm { get; private set; }

    /// <summary>Time at which <see cref="Advance"/> must be called next, calculated from the part's state; 0 means never.</summary>
    public virtual uint Due => 0;

    /// <summary>The key under which the part is stored: a ruler's id, another key, or empty if there is only one.</summary>
    protected string Key { get; private set; }

    /// <summary>
    /// Called at the time <see cref="Due"/>. If the program wasn't running then, this is called at the next start, but the realm's clock still shows
    /// <see cref="Due"/> during the call.
    /// </summary>
    public virtual void Advance()
    {
    }

    /// <summary>Initializes a new part with values that field initializers can't provide.</summary>
    public virtual void Begin()
    {
    }

    internal virtual void Attach(Realm realm, string key)
    {
        Realm = realm;
        Key = key;
    }

    /// <summary>Returns the earliest of some times, ignoring those that are 0.</summary>
    protected static uint Earliest(params IEnumerable<uint> moments) => moments.Where(moment => moment != 0).DefaultIfEmpty().Min();
}
