using System.Diagnostics;
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Ui;
using Hufu.Game.World;

Log.Written += line => { if (line.Level > LogLevel.Info) Console.WriteLine(line.Text + line.Stack); };
Utility.PackageFolder = Path.GetFullPath(args[0]);
using var screen = new Offscreen(1920, 1080);
ComponentTypes.Register(typeof(GameApp).Assembly);
AssetBundleManager.Initialize();
DesignDataLoader.Initialize(new BundleTableSource());
InterfaceContent.Load();
var clock = Stopwatch.StartNew();
WorldPreview.Show();
Console.WriteLine($"world {clock.ElapsedMilliseconds} ms");
foreach (var shot in args[1..])
{
    var words = shot.Split(',');
    var start = clock.ElapsedMilliseconds;
    WorldPreview.Look(int.Parse(words[0]), int.Parse(words[1]));
    Frame.Step(1 / 30.0);
    Console.WriteLine($"{shot}: loaded after {clock.ElapsedMilliseconds - start} ms");
    Screenshot.Save($"/tmp/world/{shot}.png");
    Quality.HasNoCard = true;
    Frame.Step(1 / 30.0);
    Screenshot.Take();
    var processor = Process.GetCurrentProcess().TotalProcessorTime;
    const int frames = 10;
    for (var i = 0; i < frames; i++)
    {
        WorldCameraController.Instance!.Node.Position += new Vector3(0.2f, 0, 0);
        Frame.Step(1 / 30.0);
        Screenshot.Take();
    }
    var used = (Process.GetCurrentProcess().TotalProcessorTime - processor).TotalMilliseconds / frames;
    Console.WriteLine($"{shot}: {used:0} ms of processors");
    Quality.HasNoCard = false;
}
