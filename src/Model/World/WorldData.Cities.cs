using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.World;

/// <content>The cities, who holds them, and the people who live there.</content>
public sealed partial class WorldData
{
    /// <summary>Seconds for which a city counts as well known.</summary>
    private const double FreshSeconds = 5;

    private readonly Dictionary<int, LocalCityData> cities = [];
    private readonly Dictionary<int, LocalHeroClassData> heroClasses = [];
    private readonly Dictionary<int, Action<LocalCityData>> awaited = [];

    /// <summary>Comes after every message about all cities, also a failed one.</summary>
    public Notice OnAllCityForceChanged { get; } = new();

    public Notice<LocalCityData> OnCityChanged { get; } = new();

    /// <summary>Comes right after <see cref="OnCityChanged"/>.</summary>
    public Notice<LocalCityData> OnCityListChanged { get; } = new();

    public Notice<LocalCityData> CityDurabilityChanged { get; } = new();

    /// <summary>Tells the class that is known anew.</summary>
    public Notice<int> OnHeroClassChanged { get; } = new();

    /// <summary>Every city that the client has heard of.</summary>
    public IReadOnlyDictionary<int, LocalCityData> Cities => cities;

    public IReadOnlyDictionary<int, LocalHeroClassData> HeroClasses => heroClasses;

    /// <summary>
    /// A city that was told within the last seconds; null for others, and then the callback waits for it. On the road there is none to wait for.
    /// </summary>
    /// <param name="ignoreTime">However old what is known may be.</param>
    /// <param name="isReq">Asks the server when it isn't known.</param>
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

    /// <summary>Shows the record of a city. If that is old, it stands there until a new one has come, which is shown as well.</summary>
    public void ShowCity(int id, Action<LocalCityData> show)
    {
        if (GetCity(id, show, isReq: true) == null && GetCity(id, ignoreTime: true) is { LastUpdate: > double.NegativeInfinity } known)
            show(known);
    }

    public LocalHeroClassData? GetHeroClass(int id) => heroClasses.GetValueOrDefault(id);

    public List<int> GetCityIDByForceID(int force) => [.. cities.Where(city => city.Value.Force == force).Select(static city => city.Key)];

    /// <summary>A city of the player's country lies next to it.</summary>
    public bool BordersOnOwn(LocalCityData city) =>
        city.BaseCityData is { } row && row.NeighbourCitys.Any(next => cities.GetValueOrDefault(next)?.Force == Player.ForceId);

    /// <summary>The cities of the three countries.</summary>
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
        // Once for all of them: whoever reckons with their effects asks for the cities again.
        if (changedHands)
            NamedEvents.Send(Const.UIEvents.EVENT_UPDATE_PLAYER_BUFF_DATA);
    }

    /// <returns>Whether another force or guild holds the city now.</returns>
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

    /// <summary>A city has fallen: tells the player, and asks for the city unless somebody has done so already.</summary>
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
