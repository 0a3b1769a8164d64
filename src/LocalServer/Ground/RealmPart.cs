namespace Hufu.LocalServer.Ground;

/// <summary>
/// Data that a feature stores for the whole realm: <c>realm.Get&lt;Cities&gt;()</c>. Data that grows with the number of rulers is split into many
/// parts with a key each: <c>realm.Get&lt;NameClaim&gt;(name)</c>. A part in its initial state takes no space in the file.
/// </summary>
internal abstract class RealmPart : Part;
