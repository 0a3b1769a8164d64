using System.Diagnostics;
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Pages.Main;
using Hufu.Tables;
using Hufu.Tests.Shared;
using static Hufu.Game.Core.Const.Menu;

// Runs the whole game without a graphics card, and visits the capital, which is the largest town. Measures how long the town takes to open, how long
// a frame takes, and how much the memory grows over twenty visits. Ends with exit code 1 if a value exceeds its limit, or if most frames allocate
// memory while nothing moves in the town.
const double enteringLimit = 1500;
const double flightLimit = 85;
const double restLimit = 30;
const int visits = 20;
const long growthLimit = 1 << 20;
const int flightFrames = 40;
const int restFrames = 90;

// Number of frames to wait before a measurement. By then, the greeting above the town has faded, and the messages about the player's teams have
// scrolled past.
const int settlingFrames = 900;

using var screen = new Offscreen(1280, 720) { DrawsEveryFrame = false };
Quality.HasNoCard = true;
using var game = new PlayedRuler();
var places = PlayedGame.Find<PlaceButtons>(PAGE_MAIN);
PlayedGame.Step(settlingFrames);
screen.Draw();

var motionStart = Time.RealNow;
var work = Processor.Milliseconds;
var clock = Stopwatch.StartNew();
SetOut();
screen.Draw();
var motion = (Time.RealNow - motionStart) * 1000;

// Milliseconds that a player would wait: the duration of the animation plus the computing time. A stopwatch would show too little, because the
// benchmark plays animations faster than the game does.
var entering = motion + Processor.Milliseconds - work;
Console.WriteLine($"From the tap to the opening flight: {entering:F0} ms (limit {enteringLimit}), {motion:F0} of them motion; all work took {clock.ElapsedMilliseconds} ms by the clock");
Arrive();
PlayedGame.Step(settlingFrames);

var (rest, quiet) = Enumerable.Range(0, 3).Select(_ => Draw(restFrames)).Min();
Console.WriteLine($"At rest: {rest:F0} ms of processors a frame (limit {restLimit}); {quiet} of {restFrames} frames allocate nothing");
CityController.Instance!.EnterBuilding(CityBuildingType.CITYHALL, static () => { });
var (flight, _) = Draw(flightFrames);
Console.WriteLine($"In flight: {flight:F0} ms of processors a frame (limit {flightLimit})");
Leave();

// To measure how much the memory grows, compare the first few visits with the last few. Use the lowest value of each group, because a single value
// can be too high while parts of the world are still loading.
const int few = 4;
var weights = Enumerable.Range(0, visits + few).Select(_ => Visit()).ToList();
var before = weights[..few].Min();
var after = weights[^few..].Min();
Console.WriteLine($"After {visits} visits: {(after.Objects - before.Objects) >> 10} KB more in objects (limit {growthLimit >> 10}), {after.Process - before.Process} MB in the process");
return Bench.End(Bench.IsInTime(entering - motion, enteringLimit - motion) && Bench.IsInTime(flight, flightLimit) && Bench.IsInTime(rest, restLimit)
    && quiet > restFrames / 2 && after.Objects - before.Objects < growthLimit);

void SetOut()
{
    PlayedGame.Tap(places.CampButton.Node);
    game.Until(static () => CityController.Instance is { IsMoving: true });
}

void Arrive()
{
    game.Until(() => places.CampButton.Disabled);
    game.Settle();
}

void Leave()
{
    game.Settle();
    PlayedGame.Tap(places.NewWorldBtn.Node);
    game.Until(() => places.NewWorldBtn.Disabled);
    screen.Draw();
}

(long Objects, int Process) Visit()
{
    SetOut();
    Arrive();
    screen.Draw();
    Leave();
    return (GC.GetTotalMemory(forceFullCollection: true), MemoryStrategy.NativeUsedMemory);
}

(double Milliseconds, int Quiet) Draw(int frames)
{
    var start = Environment.CpuUsage.TotalTime;
    var quiet = 0;
    screen.DrawsEveryFrame = true;
    for (var i = 0; i < frames; i++)
    {
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        Frame.Step(1 / 30.0);
        quiet += GC.GetAllocatedBytesForCurrentThread() == bytes ? 1 : 0;
    }

    screen.DrawsEveryFrame = false;
    return ((Environment.CpuUsage.TotalTime - start).TotalMilliseconds / frames, quiet);
}
