/*
 * Holds a player's equipment by id and reports changes to the client: Push compares the ledger
 * with an earlier state, then sends one message for each changed and each removed piece.
 */
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Weapons;

/// <summary>A player's weapons, armour and saddles, and the heroes who wear them.</summary>
internal sealed class Armoury : RulerPart, IPushed<Armoury>
{
    public Ledger<EquipData> Weapons { get; } = new(weapon => weapon.Id);

    /// <summary>
    /// Refuses the request if the player has no such piece.
    /// </summary>
    public EquipData Own(ulong piece) => Weapons.Find(piece) ?? throw new Refusal(ErrorCode.NoThisWeapon);

    public void Push(Armoury before)
    {
        foreach (var weapon in Weapons.ChangedSince(before.Weapons))
            Player.Push(MessageId.EquipAdd, new EquipAdd { Equip = weapon });
        foreach (var gone in Weapons.GoneSince(before.Weapons))
            Player.Push(MessageId.EquipDel, new EquipDel { Equipid = gone });
    }
}
