using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>A city, as the server last reported it.</summary>
public sealed class LocalCityData
{
    /// <summary>The city's table row. Null if the table doesn't contain the city.</summary>
    public WorldCityCityData? BaseCityData { get; set; }

    public int Governor { get; private set; }

    /// <summary>Id of the country that owns the city.</summary>
    public int Force { get; set; }

    public int AgricultureDevelopment { get; private set; }

    public int BusinessDevelopment { get; private set; }

    public int MilitaryDevelopment { get; private set; }

    public int Money { get; private set; }

    public int Provisions { get; private set; }

    public int Wood { get; private set; }

    public int Stone { get; private set; }

    public int Iron { get; private set; }

    public int MoneyDelta { get; private set; }

    public int ProvisionsDelta { get; private set; }

    public int Reserve { get; private set; }

    /// <summary>The number of healthy soldiers of each type.</summary>
    public int[] Soldiers { get; } = new int[(int)SoldierType.NUM];

    public int[] SoldiersWounded { get; } = new int[(int)SoldierType.NUM];

    public long Wounded => SoldiersWounded.Sum(static number => (long)number);

    /// <summary>The number of all soldiers: healthy ones, wounded ones and the reserve.</summary>
    public long AllSoldiers => Soldiers.Sum(static number => (long)number) + Wounded + Reserve;

    public int Population { get; private set; }

    public int PopulationSpeed { get; private set; }

    public int Loyalty { get; private set; }

    public int Durability { get; set; }

    /// <summary>The highest <see cref="Durability"/> that the city can have. It depends on the city's level.</summary>
    public int MaxDurability { get; set; }

    public int MaxRobotNumber { get; set; }

    public int Level { get; private set; }

    /// <summary>Id of the guild that owns the city; 0 if there is none.</summary>
    public ulong Guild { get; set; }

    public string GuildName { get; set; } = "";

    public int Rewardflag { get; private set; }

    public int NowState { get; private set; }

    /// <summary>Ids of the heroes who live in the city.</summary>
    public List<int> Heroes { get; } = [];

    public List<CityHeroInfo> FoundHeroes { get; } = [];

    /// <summary>
    /// Time of the last complete update, in seconds on the clock of <see cref="Timer.CurrentTime"/>. Negative infinity if there was none.
    /// </summary>
    public double LastUpdate { get; private set; } = double.NegativeInfinity;

    public void UpdateCity(CityInfoAck info)
    {
        if (BaseCityData?.ID != info.CityId)
            BaseCityData = WorldCityCityTable.Instance.findById((int)info.CityId);
        Governor = (int)info.Governor;
        Force = (int)info.Force;
        AgricultureDevelopment = (int)info.Agriculture;
        BusinessDevelopment = (int)info.Business;
        MilitaryDevelopment = (int)info.Military;
        Money = (int)info.Money;
        Provisions = (int)info.Provisions;
        Wood = (int)info.Wood;
        Stone = (int)info.Stone;
        Iron = (int)info.Iron;
        MoneyDelta = (int)info.MoneyDelta;
        ProvisionsDelta = (int)info.ProvisionsDelta;
        Reserve = (int)info.Reserver;
        TakeSoldiers(info.Soldiers, Soldiers);
        TakeSoldiers(info.SoldiersWounded, SoldiersWounded);
        Population = (int)info.Population;
        PopulationSpeed = (int)info.PopulationSpeed;
        Loyalty = (int)info.Loyalty;
        Durability = (int)info.Durability;
        Level = (int)info.Level;
        Guild = info.Guild;
        GuildName = info.GuildName;
        Rewardflag = (int)info.Rewardflag;
        NowState = (int)info.Nowstate;
        Heroes.Clear();
        Heroes.AddRange(info.HeroClass.Select(static heroClass => (int)heroClass));
        FoundHeroes.Clear();
        FoundHeroes.AddRange(info.HeroInfo);
        LastUpdate = Timer.CurrentTime;
    }

    /// <summary>Updates the city from a message about several cities.</summary>
    /// <param name="place">Index of this city in the lists of the message.</param>
    public void TakeSummary(AllCityForcesAck all, int place)
    {
        Force = (int)all.Force.ElementAtOrDefault(place);
        Governor = (int)all.Governor.ElementAtOrDefault(place);
        Guild = all.Guild.ElementAtOrDefault(place);
        GuildName = all.GuildName.ElementAtOrDefault(place) ?? "";
        Level = (int)all.Level.ElementAtOrDefault(place);
        Reserve = (int)all.SoldiersNumber.ElementAtOrDefault(place);
        Provisions = (int)all.Provisions.ElementAtOrDefault(place);
        NowState = (int)all.Nowstate.ElementAtOrDefault(place);
        if (place < all.Durability.Count)
            Durability = all.Durability[place];
    }

    /// <summary>Copies the number of soldiers of each type. Types that the message doesn't contain get 0.</summary>
    private static void TakeSoldiers(IList<uint> told, int[] soldiers)
    {
        for (var type = 0; type < soldiers.Length; type++)
            soldiers[type] = (int)told.ElementAtOrDefault(type);
    }
}
