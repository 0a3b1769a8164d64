using Hufu.LocalServer.Social;
using NetMsg;

namespace Hufu.LocalServer.Account;

/// <summary>A player's main record: names, level, money, resources and current city.</summary>
internal sealed class RulerRecord : RulerPart, IPushed<RulerRecord>
{
    public PlayerData Data { get; } = new() { Level = 1, Rank = 1, Title = 1, Soldiers = { new uint[Player.SoldierKinds] } };

    /// <summary>Id of the game server on which the player created their character; 0 for computer players.</summary>
    public uint ServerId { get; set; }

    public string Name => Data.FirstName + Data.LastName;

    public int Order => RecordOrder.Ruler;

    public bool IsPublic => true;

    /// <summary>The values of this record that the player's friends see.</summary>
    private (string, uint, uint, uint, uint, uint, ulong) Shown => (Name, Data.Icon, Data.Force, Data.Level, Data.Rank, Data.Title, Data.GuildId);

    public override void Begin()
    {
        Data.Id = Player.Id;
        Data.RegTime = Realm.Now;
    }

    public void Push(RulerRecord before)
    {
        if (RecordChanges.Between(before.Data, Data) is { } changes)
            Player.Push(MessageId.UpdatePlayerAck, changes);
        if (before.Shown != Shown)
            Presence.TellFriends(Player);
    }
}
