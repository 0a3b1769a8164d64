using Hufu.Engine;
using Hufu.Pages.Duel;

// Measures how much processor time a machine without a graphics card needs to draw one frame of a duel: during the charge, a clash and an ultimate
// attack. The time of all processors is added up. Ends with exit code 1 if the time exceeds the limit, or if at least half of the frames allocate
// memory.
const double limit = 120;
const int frames = 60;

using var screen = new Offscreen(1280, 720);
Quality.HasNoCard = true;
GameFiles.Open(args);

var duel = DuelPreview.Start(2, 25);
var isGood = Measure("charge", second: 1) & Measure("clash", second: 4.9f) & Measure("ultra", second: 15.8f);
return Bench.End(isGood);

bool Measure(string name, float second)
{
    DuelPreview.PlayUntil(duel, second);
    for (var i = 0; i < frames / 4; i++)
        Draw();
    var start = Environment.CpuUsage.TotalTime;
    var bytes = new long[frames];
    for (var i = 0; i < frames; i++)
        bytes[i] = Draw();
    var time = (Environment.CpuUsage.TotalTime - start).TotalMilliseconds / frames;
    Array.Sort(bytes);
    Console.WriteLine($"{name}: {time:F0} ms of processors a frame (limit {limit}); {bytes.Count(static count => count == 0)} of {frames} frames allocate nothing");
    return Bench.IsInTime(time, limit) && bytes[frames / 2] == 0;
}

static long Draw()
{
    var before = GC.GetAllocatedBytesForCurrentThread();
    Frame.Step(1 / 30.0);
    return GC.GetAllocatedBytesForCurrentThread() - before;
}
