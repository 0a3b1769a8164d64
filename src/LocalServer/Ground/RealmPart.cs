namespace Hufu.LocalServer.Ground;

/// <summary>
/// What one subject keeps for the whole realm: <c>realm.Get&lt;Cities&gt;()</c>. What grows with the number of rulers is many parts,
/// each under a key of its own: <c>realm.Get&lt;NameClaim&gt;(name)</c>. A part that is as it was made takes no room in the file.
/// </summary>
internal abstract class RealmPart : Part;
