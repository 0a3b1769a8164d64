using System.Diagnostics;
using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Battle;
using Hufu.Pages.Battle;
using Hufu.Tests.Shared;
using static Hufu.Game.Core.Const.Menu;

// Runs the complete game and plays a battle of five legions against five, drawn without a graphics card. Measures how long the battle takes to load,
// and how long a frame takes in the busiest part of the fight. The exit code is 1 if either takes too long, or if at least three quarters of the
// frames allocate memory.
const double loadingLimit = 1000;
const double frameLimit = 120;
const int champions = 26;
const int frames = 60;
const float thickOfTheFight = 11;

using var screen = new Offscreen(1280, 720) { DrawsEveryFrame = false };
Quality.HasNoCard = true;
using var game = new PlayedRuler();
MenuHelper.ShowBattleUI((long)game.World.Look(SampleNames.Ruler, static player => player.Get<Battles>().Open(BattleSource.Biography, 0, champions).Id));
PlayedGame.Tap(game.Await<BattleInfoUI>(PAGE_BATTLE_INFO).StartButton.Node);
var team = game.Await<PvpFormationSettingUI>(PAGE_PVP_FORMATION_SETTING);

// Measure both the elapsed time and the processor time. Only the processor time has a limit, because the elapsed time also includes waiting.
var clock = Stopwatch.StartNew();
var work = Processor.Milliseconds;
PlayedGame.Tap(team.StartButton.Node);
game.Until(static () => GamePlay.Instance?.Stage.Director.IsPlaying == true);
screen.Draw();
var loading = Processor.Milliseconds - work;
Console.WriteLine($"Loading the battle: {loading:F0} ms of processor time (limit {loadingLimit}), {clock.ElapsedMilliseconds} ms by the clock");

var battle = GamePlay.Instance!;
var pages = BattleUIManager.Instance!;
var formation = pages.GetPage<BattleUIFormation>(BattleUIType.BATTLE_UI_FORMATION);
game.Until(() => formation.IsShowed);
PlayedGame.Tap(formation.FastStartButton.Node);
game.Until(() => battle.Fight.Time > thickOfTheFight);
screen.DrawsEveryFrame = true;
PlayedGame.Step(frames / 4);
var start = Environment.CpuUsage.TotalTime;
var mainThread = Processor.Milliseconds;
var bytes = new long[frames];
for (var i = 0; i < frames; i++)
{
    var before = GC.GetAllocatedBytesForCurrentThread();
    PlayedGame.Step();
    bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
}

var frame = (Environment.CpuUsage.TotalTime - start).TotalMilliseconds / frames;
mainThread = (Processor.Milliseconds - mainThread) / frames;
screen.DrawsEveryFrame = false;
Array.Sort(bytes);
Console.WriteLine($"In the fight: {frame:F0} ms of processors a frame (limit {frameLimit}), {mainThread:F1} of them on the main thread (limit {Bench.MainThreadLimit}); {bytes.Count(static count => count == 0)} of {frames} frames allocate nothing");
return Bench.End(Bench.IsInTime(loading, loadingLimit) && Bench.IsInTime(frame, frameLimit)
    && Bench.IsInTime(mainThread, Bench.MainThreadLimit) && bytes[frames / 4] == 0);
