using Hufu.Battle;
using Hufu.Tables;

// The fight without a view, in processor time; ends with 1 when it is too slow, grows too fast or takes memory.
const double TimesRealTime = 50;
const double MostGrowth = 2.6;
const int Tries = 5;

// From the first blows to before the first legions fall.
const int FirstStep = 12 * 30;
const int Steps = 15 * 30;

int[][] skills = [[1002, 1009, 1051], [1005, 1008, 1052], [1003, 1011, 1064], [1006, 1012, 1076], [1004, 1029, 1062]];
var armies = new Armies(".");
for (var i = 0; i < Tries; i++)
    Armies.Play(Begin(5));

var whole = Begin(5);
var wholeTime = Bench.Best(() => Armies.Play(whole), Tries, () => whole = Begin(5)).Milliseconds;
var speed = whole.Time * 1000 / wholeTime;
var (ten, many) = (Thick(5), Thick(11));
var setUp = Bench.Best(() => Begin(5), Tries).Milliseconds;
Console.WriteLine($"{whole.Fighters.Count} fighters: {whole.Time:F0} s at {speed:F0} times real time, set up in {setUp:F1} ms");
Console.WriteLine($"thick of the fight: {ten.Milliseconds / Steps:F3} ms a step, {ten.Bytes} bytes in {Steps} steps");
Console.WriteLine($"22 legions: {many.Milliseconds / Steps:F3} ms a step, {many.Milliseconds / ten.Milliseconds:F2} times as much");
return Bench.End(Bench.IsWithin(TimesRealTime / speed, 1) && ten.Bytes == 0 && Bench.IsWithin(many.Milliseconds / ten.Milliseconds, MostGrowth));

Fight Begin(int legions)
{
    return Armies.Begin(armies.Setup(Camp(SoldierType.SOLDIER_INFANTRY), Camp(SoldierType.SOLDIER_SWORD_SHIELD)));

    Hufu.Game.State.LocalHeroData[] Camp(SoldierType kind) => [.. Enumerable.Range(0, legions).Select(i => Armies.Plain(kind, 30, skills[i % skills.Length]))];
}

(double Milliseconds, long Bytes) Thick(int legions)
{
    var fight = Begin(legions);
    return Bench.Best(() => Step(Steps), Tries, () =>
    {
        fight = Begin(legions);
        Step(FirstStep);
    });

    void Step(int steps)
    {
        for (var i = 0; i < steps; i++)
            fight.Step();
    }
}
