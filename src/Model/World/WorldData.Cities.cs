using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.World;

/// <content>The cities, who owns them, and the people who live there.</content>
public sealed partial class WorldData
{
    /// <summary>Seconds after which the data of a city counts as outdated.</summary>
    private const double FreshSeconds = 5;

    private readonly Dictionary<int, LocalCityData> cities = [];
    private readonly Dictionary<int, LocalHeroClassData> heroClasses = [];
    private readonly Dictionary<int, Action<LocalCityData>> awaited = [];

    /// <summary>Raised when the server has sent the countries of all cities, or an error instead.</summary>
    public Notice OnAllCityForceChanged { get; } = new();

    public Notice<LocalCityData> OnCityChanged { get; } = new();

    /// <summary>Raised when a city has been updated, right after <see cref="OnCityChanged"/>.</summary>
    public Notice<LocalCityData> OnCityListChanged { get; } = new();

    public Notice<LocalCityData> CityDurabilityChanged { get; } = new();

    /// <summary>
    /// Raised when the server has answered a request for a hero's data. The argument is the hero's key in <see cref="HeroClasses"/>. Not raised for
    /// heroes whose data arrives together with the list of all cities.
    /// </summary>
    public Notice<int> OnHeroClassChanged { get; } = new();

    /// <summary>All cities that the server has sent, by id.</summary>
    public IReadOnlyDictionary<int, LocalCityData> Cities => cities;

    public IReadOnlyDictionary<int, LocalHeroClassData> HeroClasses => heroClasses;

    /// <summary>Returns a city, or null if its data is missing or outdated.</summary>
    /// <param name="id">Id of the city. Values below 1 mean that there is no city.</param>
    /// <param name="callback">Receives the city: immediately if the method returns the city, otherwise when the server has sent new data.</param>
    /// <param name="ignoreTime">True to return the city even if its data is outdated.</param>
    /// <param name="isReq">True to request new data from the server if the method can't return the city.</param>
    public LocalCityData? GetCity(int id, Action<LocalCityData>? callback = null, bool ignoreTime = false, bool isReq = false)
    {
        if (cities.TryGetValue(id, out var city) && (ignoreTime || Timer.CurrentTime - city.LastUpdate < FreshSeconds))
        {
            callback?.Invoke(city);
            return city;
        }

        if (id < 1)
            return null;
        if (callback != null)
            awaited[id] = awaited.GetValueOrDefault(id) + callback;
        if (isReq)
            NetHelper.reqCityInfo([id]);
        return null;
    }

    /// <summary>
    /// Calls <paramref name="show"/> with a city. If the city's data is outdated, requests new data and calls <paramref name="show"/> again when it
    /// has arrived.
    /// </summary>
    public void ShowCity(int id, Action<LocalCityData> show)
    {
        if (GetCity(id, show, isReq: true) == null && GetCity(id, ignoreTime: true) is { LastUpdate: > double.NegativeInfinity } known)
            show(known);
    }

    public LocalHeroClassData? GetHeroClass(int id) => heroClasses.GetValueOrDefault(id);

    public List<int> GetCityIDByForceID(int force) => [.. cities.Where(city => city.Value.Force == force).Select(static city => city.Key)];

    /// <summary>Returns whether the player's country owns a city next to this one.</summary>
    public bool BordersOnOwn(LocalCityData city) =>
        city.BaseCityData is { } row && row.NeighbourCitys.Any(next => cities.GetValueOrDefault(next)?.Force == Player.ForceId);

    /// <summary>Returns the cities of the three countries that players can join.</summary>
    public Dictionary<int, LocalCityData> GetCapitalForceCityData() =>
        cities.Where(static city => city.Value.Force is 3 or 5 or 6).ToDictionary();

    private void onAllCityForcesAck(NetMessage message)
    {
        if (Util.BodyOf<AllCityForcesAck>(message) is { CityId.Count: > 0 } all)
        {
            for (var i = 0; i < all.CityId.Count; i++)
                TakeSummary(all, i);
            foreach (var info in all.HeroClass.SelectMany(static city => city.HeroClass))
            {
                if (!heroClasses.ContainsKey((int)info.ClassId))
                    TakeHeroClass(info);
            }

            EffectData.Changed();
        }

        OnAllCityForceChanged.Raise();
    }

    private void TakeSummary(AllCityForcesAck all, int place)
    {
        var city = FindOrAdd((int)all.CityId[place]);
        city.TakeSummary(all, place);
        if (WorldCityLevelDataTable.Instance.find(row => row.Level == city.Level) is { } level)
        {
            city.MaxDurability = level.DurabilityMax;
            city.MaxRobotNumber = level.RobotNumber;
        }
    }

    private LocalCityData FindOrAdd(int id)
    {
        if (!cities.TryGetValue(id, out var city))
            cities.Add(id, city = new LocalCityData { BaseCityData = WorldCityCityTable.Instance.findById(id) });
        return city;
    }

    private void onCityInfoAck(NetMessage message)
    {
        if (Util.BodyOf<CityInfosAck>(message) is not { } reply)
            return;
        var people = new List<int>();
        var changedHands = false;
        foreach (var info in reply.Citys)
        {
            changedHands |= TakeCity(info);
            if (Player.CampCityId > 0)
                people.AddRange(info.HeroClass.Select(static person => (int)person));
        }

        if (people.Count > 0)
            NetHelper.ReqHeroClass(people);
        // The player's bonuses depend on who owns the cities, so update the bonuses. Do this only once for all changed cities, because each update
        // requests many cities from the server.
        if (changedHands)
            NamedEvents.Send(Const.UIEvents.EVENT_UPDATE_PLAYER_BUFF_DATA);
    }

    /// <summary>Updates a city with data from the server. Returns whether the city's owner has changed.</summary>
    private bool TakeCity(CityInfoAck info)
    {
        var id = (int)info.CityId;
        var city = FindOrAdd(id);
        var force = city.Force;
        var guild = city.Guild;
        city.UpdateCity(info);
        if (awaited.Remove(id, out var callback))
            callback(city);
        OnCityChanged.Raise(city);
        OnCityListChanged.Raise(city);
        if (city.Force != force)
            NamedEvents.Send(Const.UIEvents.EVENT_CITY_FORCE_CHANGE, new Const.CityForceChange(id));
        return city.Force != force || city.Guild != guild;
    }

    private void onHeroClassAck(NetMessage message)
    {
        if (Util.BodyOf<HeroClassAck>(message) is not { } reply)
            return;
        foreach (var info in reply.Hero)
        {
            TakeHeroClass(info);
            OnHeroClassChanged.Raise((int)info.ClassId);
        }
    }

    private void TakeHeroClass(HeroClassInfo info)
    {
        if (!heroClasses.TryGetValue((int)info.ClassId, out var person))
            heroClasses.Add((int)info.ClassId, person = new LocalHeroClassData());
        person.UpdateHero(info);
    }

    private void OnCityDurabilityAck(NetMessage message)
    {
        if (Util.BodyOf<CityInfoAck>(message) is not { } info)
            return;
        var city = FindOrAdd((int)info.CityId);
        city.Durability = (int)info.Durability;
        CityDurabilityChanged.Raise(city);
    }

    /// <summary>
    /// Handles the message that a country has conquered a city. Announces the conquest in the chat and requests the city's new data.
    /// </summary>
    private void onSCCityChangeForceNtf(NetMessage message)
    {
        if (message.Error != ErrorCode.NoError)
            return;
        var notice = message.GetData<SCCityChangeForceNtf>()!;
        if (ForceForceTable.Instance.findById((int)notice.Force) is not { } force
            || WorldCityCityTable.Instance.findById((int)notice.CityId) is not { } city)
        {
            return;
        }

        Player.addLocalSystemMessage(ChatType.SystemChat, Util.Fill("LOC_CITY_FORCE_CHANGED", Util._T(force.Name), Util._T(city.LocName)));
        if (!awaited.ContainsKey(city.ID))
            NetHelper.reqCityInfo([city.ID]);
    }
}
