using Hufu.Battle;
using Hufu.Game.State;
using Hufu.Tables;

// Measures the processor time of a fight without graphics. Ends with exit code 1 if it is too slow, if its cost grows too fast with the number of
// legions, or if it allocates memory.
const double TimesRealTime = 50;
const double MostGrowth = 2.6;
const int Tries = 3;

// Measure several battles, because they differ: one ends when an army flees early, another in a long chase.
const int Seeds = 4;

// Only the busiest part of the fight is measured: from the first attacks until shortly before the first legions are defeated.
const int FirstStep = 12 * 30;
const int Steps = 15 * 30;

int[][] skills = [[1002, 1009, 1051], [1005, 1008, 1052], [1003, 1011, 1064], [1006, 1012, 1076], [1004, 1029, 1062]];
var armies = new Armies(".");
var best = Enumerable.Repeat((Ten: new Figures(), Many: new Figures()), Seeds).ToArray();

for (var i = 0; i < Tries * Seeds; i++)
{
    var seed = i % Seeds;

    // Measure small and large fights in turn, so that other programs slow down both equally.
    best[seed] = (Measure(legionsPerSide: 5, seed, best[seed].Ten), Measure(legionsPerSide: 11, seed, best[seed].Many));
}

var ten = Mean([.. best.Select(pair => pair.Ten)]);
var many = Mean([.. best.Select(pair => pair.Many)]);
var setUp = Bench.Best(() => Begin(5, seed: 0), Tries).Milliseconds;
Console.WriteLine($"10 legions: {ten.Speed:F0} times real time, {ten.ThickStep:F3} ms a step in the thick and {ten.Bytes} bytes; set up in {setUp:F1} ms");
Console.WriteLine($"22 legions: {ten.Speed / many.Speed:F2} times the cost, in the thick {many.ThickStep / ten.ThickStep:F2} times");
return Bench.End(Bench.IsInTime(1000 / ten.Speed, 1000 / TimesRealTime) && ten.Bytes == 0 && Bench.IsWithin(ten.Speed / many.Speed, MostGrowth));

static Figures Mean(Figures[] all) => new(all.Average(one => one.Speed), all.Average(one => one.ThickStep), all.Sum(one => one.Bytes));

Fight Begin(int legionsPerSide, int seed)
{
    return Armies.Begin(armies.Setup(Camp(SoldierType.SOLDIER_INFANTRY), Camp(SoldierType.SOLDIER_SWORD_SHIELD), seed));

    LocalHeroData[] Camp(SoldierType kind) => [.. Enumerable.Range(0, legionsPerSide).Select(i => Armies.Plain(kind, 30, skills[i % skills.Length]))];
}

Figures Measure(int legionsPerSide, int seed, Figures before)
{
    var fight = Begin(legionsPerSide, seed);
    var approach = Bench.Best(() => Step(FirstStep), 1);
    var thick = Bench.Best(() => Step(Steps), 1);
    var rest = Bench.Best(() => Armies.Play(fight), 1);
    var speed = fight.Time * 1000 / (approach.Milliseconds + thick.Milliseconds + rest.Milliseconds);
    return new Figures(Math.Max(before.Speed, speed), Math.Min(before.ThickStep, thick.Milliseconds / Steps), Math.Min(before.Bytes, thick.Bytes));

    void Step(int steps)
    {
        for (var i = 0; i < steps; i++)
            fight.Step();
    }
}

internal sealed record Figures(double Speed = 0, double ThickStep = double.MaxValue, long Bytes = long.MaxValue);
