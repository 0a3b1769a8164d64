namespace Hufu.LocalServer.Ground;

/// <summary>
/// Base class for stored data that doesn't belong to a single player. For example, <c>realm.Get&lt;Season&gt;()</c> returns the current season. A
/// class can also have many objects with a key each: <c>realm.Get&lt;NameClaim&gt;(name)</c> returns the object for one name. Use keys for large
/// amounts of data, because each object is saved as a whole.
/// </summary>
internal abstract class RealmPart : Part;
