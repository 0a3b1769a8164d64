using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Ground;

/// <summary>
/// Base class for data that is stored for each player. For example, <c>player.Get&lt;CampYard&gt;()</c> returns the data of a player's camp.
/// </summary>
internal abstract class RulerPart : Part
{
    public Player Player { get; private set; }

    internal override void Attach(Realm realm, string key)
    {
        base.Attach(realm, key);
        Player = realm.Rulers.Handle(uint.Parse(key, CultureInfo.InvariantCulture));
    }
}
