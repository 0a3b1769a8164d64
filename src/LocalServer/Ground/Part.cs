using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Ground;

/// <summary>
/// A piece of what the servers keep; derive from <see cref="RulerPart"/> or <see cref="RealmPart"/>. All its fields are stored, under
/// their names: numbers, texts, messages, rulers, arrays, lists, sets, dictionaries, ledgers, and plain types made of these.
/// Fetch a part where it is needed and never keep it, or anything in it, elsewhere: a refused request replaces it.
/// </summary>
internal abstract class Part
{
    public Realm Realm { get; private set; }

    /// <summary>The moment at which <see cref="Advance"/> has something to do, read off the part's state; 0 is never.</summary>
    public virtual uint Due => 0;

    /// <summary>Whose part it is: a ruler's id, a key of the realm's, or empty.</summary>
    protected string Key { get; private set; }

    /// <summary>Does what is due. The realm's time stands at <see cref="Due"/>, even if that passed while the program was closed.</summary>
    public virtual void Advance()
    {
    }

    /// <summary>Fills a part that has nothing in it yet with what its field initialisers can't know.</summary>
    public virtual void Begin()
    {
    }

    internal virtual void Attach(Realm realm, string key)
    {
        Realm = realm;
        Key = key;
    }

    /// <summary>The first of some moments; those that are 0 don't count.</summary>
    protected static uint Earliest(params IEnumerable<uint> moments) => moments.Where(moment => moment != 0).DefaultIfEmpty().Min();
}
