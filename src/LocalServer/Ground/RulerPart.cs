using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Ground;

/// <summary>Data that a feature stores for each ruler: <c>player.Get&lt;CampYard&gt;()</c>.</summary>
internal abstract class RulerPart : Part
{
    public Player Player { get; private set; }

    internal override void Attach(Realm realm, string key)
    {
        base.Attach(realm, key);
        Player = realm.Rulers.Handle(uint.Parse(key, CultureInfo.InvariantCulture));
    }
}
