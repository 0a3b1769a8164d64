/*
 * Compares two states of a player's record through a table that pairs each update bit with a
 * function reading the matching value. RulerRecord calls it when it pushes its changes, passing
 * the earlier record and the present one. The resulting message carries a mask of the changed
 * values together with the whole new record.
 */
using NetMsg;
using Bit = NetMsg.UpdatePlayerAck.Types.UpdateType;

namespace Hufu.LocalServer.Account;

/// <summary>Finds the changed fields of a player's record and builds the push that sends them.</summary>
internal static class RecordChanges
{
    /// <summary>
    /// A field without an entry here, such as GuildId, never sets a bit, so a change to it alone
    /// sends nothing. The three name parts share one bit.
    /// </summary>
    private static readonly (Bit Bit, Func<PlayerData, object> Value)[] fields =
    [
        (Bit.UpdateNick, record => (record.FirstName, record.LastName, record.SecondName)),
        (Bit.UpdateLevel, record => record.Level),
        (Bit.UpdateExp, record => record.Exp),
        (Bit.UpdateStamina, record => record.Stamina),
        (Bit.UpdateCoin, record => record.Coin),
        (Bit.UpdateGold, record => record.Gold),
        (Bit.UpdateVipLevel, record => record.VipLevel),
        (Bit.UpdateCityId, record => record.CityId),
        (Bit.UpdateCampCityId, record => record.CampCityId),
        (Bit.UpdateForce, record => record.Force),
        (Bit.UpdateNewGuide, record => record.NewGuide),
        (Bit.UpdateTitle, record => record.Title),
        (Bit.UpdateContribution, record => record.Contribution),
        (Bit.UpdateReputation, record => record.Reputation),
        (Bit.UpdateRank, record => record.Rank),
        (Bit.UpdateExploit, record => record.Exploit),
        (Bit.UpdateWood, record => record.Wood),
        (Bit.UpdateStone, record => record.Stone),
        (Bit.UpdateIron, record => record.Iron),
        (Bit.UpdateSoldiers, record => record.Soldiers),
        (Bit.UpdateContributionTotal, record => record.ContributionTotal),
        (Bit.UpdateSex, record => record.Sex),
        (Bit.UpdateIcon, record => record.Icon),
        (Bit.UpdateBindGold, record => record.Bindgold),
    ];

    /// <summary>Returns the push that updates a client from the old record to the new one, or null if nothing changed.</summary>
    public static UpdatePlayerAck? Between(PlayerData old, PlayerData record)
    {
        var mask = 0ul;
        foreach (var (bit, value) in fields)
        {
            // Equals compares the boxed values by content, whereas != on objects would compare
            // references and report every number as changed. A bit numbered 3 adds 8 to the mask.
            if (!value(old).Equals(value(record)))
                mask |= 1ul << (int)bit;
        }
        return mask == 0 ? null : new UpdatePlayerAck { Mask = mask, Player = record };
    }
}
