using System.Diagnostics;
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

Log.Written += line => { if (line.Level > LogLevel.Info) Console.WriteLine(line.Text + line.Stack); };
Utility.PackageFolder = Path.GetFullPath(args[0]);
using var screen = new Offscreen(int.Parse(Environment.GetEnvironmentVariable("W") ?? "1920"), int.Parse(Environment.GetEnvironmentVariable("H") ?? "1080"));
AssetBundleManager.Initialize();
DesignDataLoader.Initialize(new BundleTableSource());
InterfaceContent.Load();
Quality.HasNoCard = Environment.GetEnvironmentVariable("SOFT") != null;
SettingManager.Instance.ChangeQualityPlan(QualityPlan.PLAN_HIGH);
var clock = Stopwatch.StartNew();
new Node("Land").Add<WorldLand>();
new Node("Roads").Add<WorldPathManager>().LoadWorldPath();
var camera = new Node("Camera").Add<WorldCameraController>();
camera.WorldCamera.Background = Color.Parse("E9E2CC");
Console.WriteLine($"ground {clock.ElapsedMilliseconds} ms");
var random = new Random(3);
int[] forces = [3, 4, 5, 6];
foreach (var row in WorldCityCityTable.Instance)
{
    var node = new Node($"City{row.ID}") { Position = WorldPathManager.Instance!.GetWaypoint(row.Waypoint)!.Position };
    node.LocalRotation = Turns.FromDegrees(new Vector3(0, 207, 0));
    node.Add<WorldCity>().Show(forces[random.Next(4)], row.Level);
}
Console.WriteLine($"cities {clock.ElapsedMilliseconds} ms");
foreach (var shot in args[1..])
{
    var words = shot.Split(',');
    var city = WorldPathManager.Instance!.GetWaypoint(int.Parse(words[1]))!;
    camera.init(city.Position, int.Parse(words[0]));
    var start = clock.ElapsedMilliseconds;
    TerrainStreamManager.Instance.start();
    do Frame.Step(1 / 30.0);
    while (!TerrainStreamManager.Instance.IsAllBlockLoaded);
    Frame.Step(1 / 30.0);
    Frame.Step(1 / 30.0);
    Screenshot.Take();
    Console.WriteLine($"{shot}: loaded after {clock.ElapsedMilliseconds - start} ms");
    foreach (var (samples, shadow) in new[] { (1, 1024), (1, 0) })
    {
        (Quality.Samples, Quality.ShadowSize) = (samples, shadow);
        Frame.Step(1 / 30.0);
        Screenshot.Take();
        var best = double.MaxValue;
        var processor = Process.GetCurrentProcess().TotalProcessorTime;
        const int frames = 10;
        for (var i = 0; i < frames; i++)
        {
            var begin = Stopwatch.GetTimestamp();
            if (i % 2 == 0) camera.WorldCamera.Node.Position += new Vector3(0.2f, 0, 0);
            Frame.Step(1 / 30.0);
            Screenshot.Take();
            best = Math.Min(best, Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
        }
        var used = (Process.GetCurrentProcess().TotalProcessorTime - processor).TotalMilliseconds / frames;
        Console.WriteLine($"{shot}: {samples} samples, shadow {shadow}: {best:0} ms a frame, {used:0} ms of processors");
    }
    (Quality.Samples, Quality.ShadowSize) = (4, 2048);
    Frame.Step(1 / 30.0);
    Screenshot.Save($"/tmp/world/{shot}.png");
}
