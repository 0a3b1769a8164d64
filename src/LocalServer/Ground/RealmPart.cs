namespace Hufu.LocalServer.Ground;

/// <summary>
/// Data that a feature stores for the whole realm, for example <c>realm.Get&lt;Cities&gt;()</c>. If the data grows with the number of rulers, split
/// it into parts with a key each, for example <c>realm.Get&lt;NameClaim&gt;(name)</c>.
/// </summary>
internal abstract class RealmPart : Part;
