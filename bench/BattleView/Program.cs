using System.Diagnostics;
using System.Numerics;
using Hufu.BattleView;
using Hufu.Engine;

// Measures the processor time for drawing a busy fight of ten legions without a graphics card. The times of all processor cores are added up. The
// exit code is 1 if the average frame takes too long, or if at least half of the frames allocate memory.
const double limit = 55;
const int frames = 60;
const float thickOfTheFight = 11;

using var screen = new Offscreen(1280, 720);
Quality.HasNoCard = true;
GameFiles.Open(args);

var isGood = true;
foreach (var scene in (string[])["BattlePlain", "BattleForest", "BattleRiver", "BattlePass"])
{
    var clock = Stopwatch.StartNew();
    var processors = ProcessorMilliseconds();
    var stage = BattlePreview.Stand(scene);
    Console.WriteLine($"{scene} stands after {clock.ElapsedMilliseconds} ms ({ProcessorMilliseconds() - processors:F0} ms of processors)");
    BattlePreview.FightUntil(stage, thickOfTheFight);
    isGood &= Measure(stage, "resting", step: 0);
    isGood &= Measure(stage, "moving", step: 0.2f);
    stage.Steering.zoom(zoomOut: false, 1000);
    isGood &= Measure(stage, "near and moving", step: -0.2f);
}

Console.WriteLine($"{Environment.WorkingSet >> 20} MB in use");
return Bench.End(isGood);

static double ProcessorMilliseconds() => Environment.CpuUsage.TotalTime.TotalMilliseconds;

static bool Measure(BattleStage stage, string name, float step)
{
    for (var i = 0; i < frames / 4; i++)
        Draw(stage, step);
    var start = ProcessorMilliseconds();
    var mainThread = Processor.Milliseconds;
    var bytes = new long[frames];
    for (var i = 0; i < frames; i++)
        bytes[i] = Draw(stage, step);
    var time = (ProcessorMilliseconds() - start) / frames;
    mainThread = (Processor.Milliseconds - mainThread) / frames;
    Array.Sort(bytes);
    Console.WriteLine($"  {name}: {time:F0} ms of processors a frame (limit {limit}), {mainThread:F1} of them on the main thread (limit {Bench.MainThreadLimit}); {bytes.Count(static count => count == 0)} of {frames} frames allocate nothing, the worst {bytes[^1]} bytes");
    return Bench.IsInTime(time, limit) && Bench.IsInTime(mainThread, Bench.MainThreadLimit) && bytes[frames / 2] == 0;
}

static long Draw(BattleStage stage, float step)
{
    var before = GC.GetAllocatedBytesForCurrentThread();
    stage.Steering.CameraPosition += new Vector3(step, 0, 0);
    BattlePreview.Step(stage);
    return GC.GetAllocatedBytesForCurrentThread() - before;
}
