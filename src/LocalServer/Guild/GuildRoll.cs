using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Social;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Guild;

/// <summary>All guilds of the realm, with their names.</summary>
internal sealed class GuildRoll : RealmPart
{
    private readonly Dictionary<ulong, string> names = [];

    /// <summary>Whether any person has been in the game since the day began.</summary>
    private bool isDayPlayed;

    public IEnumerable<GuildRecord> All => names.Keys.Select(Realm.Get<GuildRecord>);

    /// <summary>
    /// Returns the guilds of a country. The guild with the highest level comes first. If levels are equal, the guild with more members comes first.
    /// </summary>
    public IEnumerable<GuildRecord> Of(uint force) =>
        All.Where(guild => guild.Force == force).OrderByDescending(guild => (guild.Level, guild.Members.Count)).ThenBy(guild => guild.Id);

    public GuildRecord? Find(ulong id) => names.ContainsKey(id) ? Realm.Get<GuildRecord>(id) : null;

    /// <summary>Returns the name of a guild, or an empty string for id 0, which stands for no guild.</summary>
    public string NameOf(ulong id) => names.GetValueOrDefault(id, "");

    public bool IsTaken(string name) => names.Values.Contains(name, StringComparer.OrdinalIgnoreCase);

    /// <summary>Creates a guild without members.</summary>
    public GuildRecord Found(string name, uint force, uint city)
    {
        var guild = Realm.Get<GuildRecord>(Realm.NextId());
        Claim(guild.Id, name);
        guild.Force = force;
        guild.City = city;
        return guild;
    }

    /// <summary>Renames a guild, also in the data of the cities that it holds.</summary>
    public void Rename(GuildRecord guild, string name)
    {
        Claim(guild.Id, name);
        foreach (var city in Realm.Land.Cities.Where(city => city.Guild == guild.Id))
            city.GuildName = name;
        guild.Members.ForEach(Presence.TellFriends);
    }

    /// <summary>Removes a guild without members. The cities that it held belong to no guild afterwards.</summary>
    public void Remove(GuildRecord guild)
    {
        names.Remove(guild.Id);
        foreach (var city in Realm.Land.Cities.Where(city => city.Guild == guild.Id))
        {
            city.Guild = 0;
            city.GuildName = "";
        }
    }

    [Hears]
    private static void NotePlay(Player player, Entered news) => player.Realm.Get<GuildRoll>().isDayPlayed = true;

    [Hears]
    private static void Turn(Realm realm, NewDay news)
    {
        var roll = realm.Get<GuildRoll>();
        foreach (var guild in roll.All.ToArray())
            guild.Turn(news, roll.isDayPlayed);
        roll.isDayPlayed = realm.Rulers.Present.Count > 0;
    }

    private void Claim(ulong id, string name)
    {
        names.Remove(id);
        Refusal.Unless(!IsTaken(name), ErrorCode.GuildNameExist);
        names[id] = name;
    }
}
