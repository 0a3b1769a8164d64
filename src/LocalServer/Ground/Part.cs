using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Ground;

/// <summary>Base class for data that the servers save, for example a guild or a player's camp.</summary>
/// <remarks>Each request must call <c>Get</c> for the parts that it changes. Don't keep a part for later requests, because changes to the kept object
/// may not be saved.</remarks>
internal abstract class Part
{
    public Realm Realm { get; private set; }

    /// <summary>
    /// Time at which <see cref="Advance"/> must be called next; 0 means never. Each subclass calculates this time from its own data.
    /// </summary>
    public virtual uint Due => 0;

    /// <summary>Id of the player, guild or other object that the data belongs to. Empty for data of the whole realm.</summary>
    protected string Key { get; private set; }

    /// <summary>
    /// Updates the data when the time <see cref="Due"/> is reached. If the program isn't running at that time, the update takes place at the next
    /// start. During the update, the realm's clock shows the time <see cref="Due"/>, even if the update is late.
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

    /// <summary>
    /// Called each time the data has been loaded. Override this to remove whatever refers to rows that an update of the tables has deleted.
    /// </summary>
    public virtual void Check()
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
