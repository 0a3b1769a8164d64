using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Pages.Camp;
using NetMsg;
using Onlineproto;
using PlayerModel = Hufu.Game.State.PlayerData;
using static Hufu.Game.Core.Const.Menu;

// Measures the processor time for a frame of the camp on a machine without a graphics card.

const double mostMillisecondsPerFrame = 30;
const int warmingFrames = 600;
const int frames = 90;
const int rounds = 6;

using var screen = new Offscreen(1280, 720);
Quality.HasNoCard = true;
GameFiles.Open(args);
Enter();
var layout = LayoutParser.Parse("PageCamp.ui", AssetBundleManager.LoadAsset<string>("page_pagecamp", PAGE_CAMP)!);
var page = LayoutBuilder.Build(layout, new Node("Screen")).Get<CampUI>()!;
page.init();
page.show(null, useTransition: false, null);

// Let the camp's clocks show every digit before the measurement, because the first use of a digit allocates memory.
Draw(warmingFrames);

// Use the best of several rounds, because a graphics buffer may still grow and other programs may use the machine.
var time = double.MaxValue;
var bytes = long.MaxValue;
for (var round = 0; round < rounds; round++)
{
    var processors = Environment.CpuUsage.TotalTime;
    var before = GC.GetAllocatedBytesForCurrentThread();
    Draw(frames);
    bytes = Math.Min(bytes, GC.GetAllocatedBytesForCurrentThread() - before);
    time = Math.Min(time, (Environment.CpuUsage.TotalTime - processors).TotalMilliseconds / frames);
}

Console.WriteLine($"The camp at rest: {time:F1} ms of processors a frame (limit {mostMillisecondsPerFrame}), {bytes} bytes in {frames} frames");
return Bench.End(Bench.IsInTime(time, mostMillisecondsPerFrame) && bytes == 0 && page.Drill.Squad.IsLoud);

static void Draw(int count)
{
    for (var i = 0; i < count; i++)
        Frame.Step(1 / 30.0);
}

static void Enter()
{
    PlayerModel.Initialize(true);
    PlayerModel.Instance.setData(new sc_enter_srv());
    var camp = PlayerModel.Instance.CampData;
    for (var kind = CampType.BaseCamp; kind <= CampType.SwapCamp; kind++)
        camp.Take(new CampState { Type = kind, Level = 10, OutputData = 5000, LeftTime = kind == CampType.ArmoryCamp ? 3600u : 0 });
    camp.CampStates[CampType.BarrackCamp].BuildingWorkLeftTime = 3600;
    camp.CampStates[CampType.BarrackCamp].Barracks.Add(new Shareproto.BarrackSoldier { Id = 1, LockState = 1, OutputData = 1200, OutputTime = (uint)Util.UnixNow + 3000 });
}
