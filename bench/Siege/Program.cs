/*
 * Feeds status messages to a siege and times either their processing or the frames that follow.
 * ApplyStatus runs 60 times with drawing switched off. Measure then switches drawing on for four
 * cases, resting and moving, before and after the camera's tween. They share the siege, the screen
 * and the camera, so a case starts where the one before left off.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.World;
using Hufu.SiegeField;

// Measures a siege with 200 troops: the time to process a large status message, and the time to draw a frame without a graphics card. Ends with exit
// code 1 if a limit is exceeded, or if a typical frame allocates memory.
const int forces = 200;
const double statusLimit = 2;
const double frameLimit = 120;
const int statuses = 60;
const int frames = 40;
const int framesOfSecond = 30;

using var screen = new Offscreen(1280, 720) { DrawsEveryFrame = false };
Quality.HasNoCard = true;
GameFiles.Open(args);

var siege = new SiegePreview(map: 1, forces, isBottom: false);
var camera = WorldWarSceneController.Instance!.CameraController;
var times = Enumerable.Range(0, statuses).Select(_ => ApplyStatus()).Order().ToList();
// This is index 54 of the 60 sorted times, so 55 statuses took no longer.
var usual = times[statuses * 9 / 10];
Console.WriteLine($"A status: {times[statuses / 2]:F2} ms in the middle, nine of ten within {usual:F2} (limit {statusLimit})");

// The single & runs each measurement even after a failed one, so that all results are printed.
var isGood = Bench.IsInTime(usual, statusLimit) & Measure("from above, resting", 0) & Measure("from above, moving", 0.5f);
camera.Tween();
while (camera.IsTweening)
    Step();
isGood &= Measure("from near, resting", 0) & Measure("from near, moving", -0.5f);
return Bench.End(isGood);

static void Step() => Frame.Step(1.0 / framesOfSecond);

double ApplyStatus()
{
    SiegePreview.Tell(siege.NextSecond());
    // The clock starts after Tell and stops before the 30 frames, so only the update itself
    // counts.
    var start = Processor.Milliseconds;
    WorldData.Instance.UpdateWorldWarSceneMessage();
    var time = Processor.Milliseconds - start;
    for (var i = 0; i < framesOfSecond; i++)
        Step();
    return time;
}

bool Measure(string name, float step)
{
    screen.DrawsEveryFrame = true;
    // Min compares tuples by their first value, so all three numbers come from the run with the
    // lowest processor time, not from the best of each.
    var (milliseconds, mainThread, quiet) = Enumerable.Range(0, 2).Select(_ => Draw(step)).Min();
    screen.DrawsEveryFrame = false;
    Console.WriteLine($"A frame {name}: {milliseconds:F0} ms of processors (limit {frameLimit}), {mainThread:F1} of them on the main thread (limit {Bench.MainThreadLimit}); {quiet} of {frames} frames allocate nothing");
    return Bench.IsInTime(milliseconds, frameLimit) && Bench.IsInTime(mainThread, Bench.MainThreadLimit) && quiet > frames / 2;
}

(double Milliseconds, double MainThread, int Quiet) Draw(float step)
{
    SiegePreview.Tell(siege.NextSecond());
    // This clock adds up all threads of the process, while Processor counts only the calling
    // thread.
    var start = Environment.CpuUsage.TotalTime;
    var mainThread = Processor.Milliseconds;
    var quiet = 0;
    for (var i = 0; i < frames; i++)
    {
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        camera.FocusOnPosition(camera.Focus + Vector3.UnitX * step);
        Step();
        quiet += GC.GetAllocatedBytesForCurrentThread() == bytes ? 1 : 0;
    }

    return ((Environment.CpuUsage.TotalTime - start).TotalMilliseconds / frames, (Processor.Milliseconds - mainThread) / frames, quiet);
}
