/*
 * Compares the ledger with an earlier state of it and sends the client one message for each
 * difference.
 */
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Heroes;

/// <summary>A ruler's weapons, armour and horses.</summary>
internal sealed class Armoury : RulerPart, IPushed<Armoury>
{
    public Ledger<EquipData> Weapons { get; } = new(weapon => weapon.Id);

    public void Push(Armoury before)
    {
        foreach (var weapon in Weapons.ChangedSince(before.Weapons))
            Player.Push(MessageId.EquipAdd, new EquipAdd { Equip = weapon });
        // What is gone is known only by its ledger key, the weapon's id, so no full record is
        // sent.
        foreach (var gone in Weapons.GoneSince(before.Weapons))
            Player.Push(MessageId.EquipDel, new EquipDel { Equipid = gone });
    }
}
