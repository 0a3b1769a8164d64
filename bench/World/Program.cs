using System.Diagnostics;
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Ui;
using Hufu.Game.World;

// Times the picture of the world as a machine without a graphics card draws it, while the camera moves and teams march. Counted is
// the time of all processors together, which holds on a busy machine too: eight of them make 30 frames a second of 266 ms each.
// Ends with 1 when a frame takes more, or allocates memory.
const double limit = 200;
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

var isM = true; var isGood = true;
for (var level = 0; level < WorldCameraController.Instance!.CameraConfigs.Count; level++)
{
    WorldPreview.Look(level, city: 1);
    Draw(frames);
    foreach (var isMoving  in (bool[])[true, false])
    {
    var (processors, bytes) = (Process.GetCurrentProcess().TotalProcessorTime, GC.GetAllocatedBytesForCurrentThread());
    Draw(frames);
    bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / frames;
    var time = (Process.GetCurrentProcess().TotalProcessorTime - processors).TotalMilliseconds / frames;
    Console.WriteLine($"Level {level}: {time:F0} ms of processors a frame (limit {limit}), {bytes} bytes");
    isGood &= time < limit && bytes == 0;
    isM = false;
    }
    isM = true;
}

return Bench.End(isGood);

void Draw(int count)
{
    for (var i = 0; i < count; i++)
    {
        if (isM) WorldCameraController.Instance!.Node.Position += new Vector3(0.5f, 0, 0);
        Frame.Step(1 / 30.0);
    }
}
