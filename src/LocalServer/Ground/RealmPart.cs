namespace Hufu.LocalServer.Ground;

/// <summary>
/// Base class for stored data that doesn't belong to a single player. Each subclass stores one kind of data. If there is only one object of a
/// subclass, get it by its type: <c>realm.Get&lt;Season&gt;()</c>. If there are several, each has a key: <c>realm.Get&lt;NameClaim&gt;(name)</c>.
/// Divide large amounts of data into several objects, because each object is saved as a whole.
/// </summary>
internal abstract class RealmPart : Part;
