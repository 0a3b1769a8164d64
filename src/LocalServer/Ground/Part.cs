using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Ground;

/// <summary>
/// A piece of the realm's stored data. Derive from <see cref="RulerPart"/> for data of a single ruler, and from <see cref="RealmPart"/> for all other
/// data.
/// </summary>
/// <remarks>All fields are stored under their names. They can be numbers, strings, messages, rulers, arrays, lists, sets, dictionaries, a <see
/// cref="Ledger{TRecord}"/>, and plain types made of these. Don't keep a reference to a part, because it can become outdated: when a request is
/// refused, all parts that it has used are discarded, and are loaded again when they are next needed.</remarks>
internal abstract class Part
{
    public Realm Realm { get; private set; }

    /// <summary>
    /// Time at which <see cref="Advance"/> must be called next; 0 means never. Each subclass calculates this time from its own data.
    /// </summary>
    public virtual uint Due => 0;

    /// <summary>The key under which this object is stored, for example a ruler's id. Empty if the realm has only one object of this type.</summary>
    protected string Key { get; private set; }

    /// <summary>
    /// Called when the time <see cref="Due"/> is reached. If the program isn't running at that time, this method is called at the next start. Even
    /// then, the realm's clock shows the time <see cref="Due"/> during the call, not the current time.
    /// </summary>
    public virtual void Advance()
    {
    }

    /// <summary>
    /// Called once when the data is created, but not when it is loaded. Override this to set initial values that field initializers can't provide.
    /// </summary>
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
