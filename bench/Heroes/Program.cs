/*
 * Times reading one attack value per hero after different changes. Enter must come first: it
 * creates the heroes, and gives the player's force cities that each carry one buff. The local Best
 * returns microseconds for a whole action, so the callers divide by the number of heroes where
 * they read them all.
 */
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;
using Onlineproto;
using PlayerModel = Hufu.Game.State.PlayerData;

// Measures how fast the attributes of heroes are calculated when many buffs apply. Pages with many heroes read these attributes all the time. Ends
// with exit code 1 if a limit is exceeded.
const int Heroes = 200;
const int Buffs = 50;

Enter();
var heroes = PlayerModel.Instance.Heroes;
var afterGrowth = Best(() =>
{
    foreach (var hero in heroes)
    {
        // Flipping the lowest bit switches the level between 30 and 31, so it changes in each try
        // without drifting away.
        hero.HeroLevel ^= 1;
        Read(hero);
    }
}) / Heroes;
var afterNews = Best(() =>
{
    EffectData.Changed();
    foreach (var hero in heroes)
        Read(hero);
}) / Heroes;
// Not averaged over the heroes, so work done only once after a change shows here in full.
var first = Best(() =>
{
    EffectData.Changed();
    Read(heroes[0]);
});
var (unchanged, bytes) = Bench.Best(
    () =>
    {
        for (var i = 0; i < Heroes; i++)
            Read(heroes[0]);
    },
    tries: 3000);
// Converts milliseconds for 200 reads to microseconds for one: 0.01 ms becomes 0.05 µs, which is
// printed as 50 ns.
unchanged *= 1000.0 / Heroes;

Console.WriteLine($"A hero with {Buffs} buffs: {afterGrowth:F2} µs after growth, {afterNews:F2} µs after a change of the buffs "
    + $"({first:F2} µs for the first one that is asked), {unchanged * 1000:F0} ns and {bytes} bytes unchanged");
return Bench.End(Bench.IsInTime(Math.Max(first, Math.Max(afterGrowth, afterNews)), 20) && Bench.IsInTime(unchanged, 0.1) && bytes == 0);

static int Read(LocalHeroData hero) => hero.GetCurrentFourPropertiesOfBuff(FourPropertiesType.TYPE_ATTACK);

static double Best(Action action) => Bench.Best(action, tries: 3000).Milliseconds * 1000;

static void Enter()
{
    ConfigDataUtil.Source = new FolderTableSource(Path.Combine("content", "tables"));
    PlayerModel.Initialize(true);
    var reply = new sc_enter_srv { Heroes = new HeroAck() };
    for (var i = 1; i <= Heroes; i++)
        reply.Heroes.Heros.Add(new HeroInfo { Udid = (ulong)i, Id = 1 + (uint)i % 7, Level = 30 });
    PlayerModel.Instance.setData(reply);

    for (var i = 0; i < Buffs; i++)
    {
        // The same number serves as buff and city ID, and the city lists the buff under it.
        var id = 9000 + i;
        EffectBuffTable.Instance.add(new EffectBuffData { ID = id, effects = [$"{1 + i % 8}:{i % 6}:0.01:0"] });
        WorldCityCityTable.Instance.add(new WorldCityCityData { ID = id, CityOccForceBuff = [id] });
    }

    WorldData.Initialize(true);
    var cities = new AllCityForcesAck();
    for (var i = 0; i < Buffs; i++)
    {
        cities.CityId.Add(9000 + (uint)i);
        cities.Force.Add((uint)PlayerModel.Instance.ForceId);
    }

    WorldData.Instance.setData(new sc_enter_srv { AllCityForces = cities });
    EffectData.Changed();
}
