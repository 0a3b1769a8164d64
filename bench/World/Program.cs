using System.Diagnostics;
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Ui;
using Hufu.Game.World;

// Times the picture of the world as a machine without a graphics card draws it, while teams march: first with a camera that moves,
// then with one that rests, as it does most of the time. Counted is the time of all processors together, which holds on a busy
// machine too: eight of them make 30 frames a second of 266 ms each. Ends with 1 when a frame takes more, or allocates memory.
const double movingLimit = 120;
const double restingLimit = 50;
const int frames = 30;

Log.Written += static line => { if (line.Level > LogLevel.Info) Console.WriteLine(line.Text); };
Utility.PackageFolder = Path.GetFullPath(args.Length > 0 ? args[0] : ".build/content");
using var screen = new Offscreen(1280, 720);
Quality.HasNoCard = true;
ComponentTypes.Register(typeof(GameApp).Assembly);
AssetBundleManager.Initialize();
DesignDataLoader.Initialize(new BundleTableSource());
InterfaceContent.Load();
var clock = Stopwatch.StartNew();
WorldPreview.Show();
Console.WriteLine($"The world stands after {clock.ElapsedMilliseconds} ms");

var isGood = true;
for (var level = 0; level < WorldCameraController.Instance!.CameraConfigs.Count; level++)
{
    WorldPreview.Look(level, city: 1);
    isGood &= Measure($"Level {level}, moving", step: 0.5f, movingLimit);
    isGood &= Measure($"Level {level}, resting", step: 0, restingLimit);
}

Console.WriteLine($"{Environment.WorkingSet >> 20} MB in use");
return Bench.End(isGood);

static bool Measure(string name, float step, double limit)
{
    Draw(step);
    var (processors, bytes) = (Process.GetCurrentProcess().TotalProcessorTime, GC.GetAllocatedBytesForCurrentThread());
    Draw(step);
    bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / frames;
    var time = (Process.GetCurrentProcess().TotalProcessorTime - processors).TotalMilliseconds / frames;
    Console.WriteLine($"{name}: {time:F0} ms of processors a frame (limit {limit}), {bytes} bytes");
    return Bench.IsWithin(time, limit) && bytes == 0;
}

static void Draw(float step)
{
    for (var i = 0; i < frames; i++)
    {
        WorldCameraController.Instance!.Node.Position += new Vector3(step, 0, 0);
        Frame.Step(1 / 30.0);
    }
}
