using System.Diagnostics;
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Settings;
using Hufu.Game.World;

// Measures the processor time for a frame of the world on a machine without a graphics card.

// Limits for the processor time of a frame, in milliseconds. The first two limits apply to the sum of all threads.
const double movingCameraLimit = 60;
const double restingCameraLimit = 30;
const double mainThreadLimit = 17;
const int frames = 90;

// Maximum number of measurements for each case. A case that takes too long is measured again, because other programs may have slowed it down.
const int tries = 3;

using var screen = new Offscreen(1280, 720);
Quality.HasNoCard = true;
Chance.Any = new Random(1);
Hufu.Tables.TableRandom.Range = Chance.Any.Next;
GameFiles.Open(args);

// Create the audio manager, so that the benchmark includes the work for the sounds of places on the map.
_ = AudioManager.Instance;
var clock = Stopwatch.StartNew();

// With the argument "plain", only land and marching teams are shown.
var isCrowded = args is not [_, "plain"];
WorldPreview.Show(isCrowded: isCrowded);
Console.WriteLine($"The world stands after {clock.ElapsedMilliseconds} ms");

var isGood = true;
for (var level = 0; level < WorldCameraController.Instance!.CameraConfigs.Count; level++)
{
    WorldPreview.Look(level, city: 1);
    isGood &= Measure($"Level {level}, moving", step: 2, movingCameraLimit);
    isGood &= Measure($"Level {level}, resting", step: 0, restingCameraLimit);
}

SettingManager.Instance.UseQualityPlan(QualityPlan.PLAN_HIGH);
WorldPreview.Look(level: 0, city: 1);
isGood &= Measure("With plants, moving", step: 2, movingCameraLimit);
isGood &= Measure("With plants, resting", step: 0, restingCameraLimit);

Console.WriteLine($"{Environment.WorkingSet >> 20} MB in use");
return Bench.End(isGood);

bool Measure(string name, float step, double limit)
{
    Draw(step, awaitsLand: true);
    var time = double.MaxValue;
    var mainThread = double.MaxValue;
    var bytes = 0L;
    var isInTime = false;
    for (var i = 0; i < tries && !isInTime; i++)
    {
        var processors = Environment.CpuUsage.TotalTime;
        var start = Processor.Milliseconds;
        bytes += Draw(step, awaitsLand: false);
        mainThread = Math.Min(mainThread, (Processor.Milliseconds - start) / frames);
        time = Math.Min(time, (Environment.CpuUsage.TotalTime - processors).TotalMilliseconds / frames);
        isInTime = Bench.IsInTime(time, limit) && Bench.IsInTime(mainThread, mainThreadLimit);
    }

    Console.WriteLine($"{name}: {time:F0} ms of processors a frame (limit {limit}), {mainThread:F1} of them on the main thread (limit {mainThreadLimit}), {bytes} bytes in all frames");
    return isInTime && bytes == 0;
}

static long Draw(float step, bool awaitsLand)
{
    var before = GC.GetAllocatedBytesForCurrentThread();
    for (var i = 0; i < frames; i++)
    {
        WorldCameraController.Instance!.Node.Position += new Vector3(i < frames / 2 ? step : -step, 0, 0);
        Frame.Step(1 / 30.0);
        while (awaitsLand && (Background.Running > 0 || !TerrainStreamManager.Instance.IsAllBlockLoaded))
            Frame.Step(0);
    }

    return GC.GetAllocatedBytesForCurrentThread() - before;
}
