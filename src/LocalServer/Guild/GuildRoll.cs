using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Guild;

/// <summary>All guilds of the realm, by their names in capitals.</summary>
internal sealed class GuildRoll : RealmPart
{
    private readonly Dictionary<string, ulong> ids = [];

    public IEnumerable<GuildRecord> All => ids.Values.Select(Realm.Get<GuildRecord>);

    /// <summary>The guilds of a country, the greatest first.</summary>
    public IEnumerable<GuildRecord> Of(uint force) =>
        All.Where(guild => guild.Force == force).OrderByDescending(guild => (guild.Level, guild.Members.Count)).ThenBy(guild => guild.Id);

    public GuildRecord? Find(ulong id) => id != 0 && ids.ContainsValue(id) ? Realm.Get<GuildRecord>(id) : null;

    /// <summary>Founds a guild with nobody in it.</summary>
    public GuildRecord Found(string name, uint force, uint city)
    {
        Refusal.Unless(ids.TryAdd(Capitals(name), Realm.NextId()), ErrorCode.GuildNameExist);
        var guild = Realm.Get<GuildRecord>(ids[Capitals(name)]);
        (guild.Name, guild.Force, guild.City) = (name, force, city);
        return guild;
    }

    public void Rename(GuildRecord guild, string name)
    {
        ids.Remove(Capitals(guild.Name));
        Refusal.Unless(ids.TryAdd(Capitals(name), guild.Id), ErrorCode.GuildNameExist);
        guild.Name = name;
        foreach (var city in Realm.Land.Cities.Where(city => city.Guild == guild.Id))
            city.GuildName = name;
    }

    [Hears]
    private static void Turn(Realm realm, NewDay news)
    {
        foreach (var guild in realm.Get<GuildRoll>().All.ToArray())
            guild.Turn(news);
    }

    private static string Capitals(string name) => name.ToUpperInvariant();
}
