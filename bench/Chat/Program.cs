using Hufu.Engine;
using Hufu.Game.Platform;
using Hufu.Game.Startup.Platform;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Pages.Chat;
using NetMsg;
using Onlineproto;
using PlayerModel = Hufu.Game.State.PlayerData;
using static Hufu.Game.Core.Const.Menu;

// Simulates a busy chat: a hundred messages arrive per second, for a minute. Both the chat page and the small preview of the newest messages are
// open. Ends with exit code 1 if frames take too long or if the memory in use grows too much.
const int LinesPerSecond = 100;
const int Seconds = 60;
const int WarmingSeconds = 10;
const int FramesPerSecond = 60;
const double FrameLimit = 1000.0 / FramesPerSecond;
const double UsualLimit = 4;
const int GrowthLimit = 256 * 1024;

PageStage.Prepare();
PlatformSDK.Initialize(SDKFactory.CreateSDK());
PlayerModel.Initialize(true);
PlayerModel.Instance.setData(new sc_enter_srv());
foreach (var page in (string[])[PAGE_CHAT_WORLD, PAGE_CHAT])
{
    MenuManager.Instance.showPage(page);
    while (MenuManager.Instance.getPageState(page) != MenuPanel.Status.SHOW)
        Frame.Step(1.0 / FramesPerSecond);
}

var said = 0;
Talk(WarmingSeconds);
var before = GC.GetTotalMemory(forceFullCollection: true);
var times = Talk(Seconds).Order().ToList();
var growth = GC.GetTotalMemory(forceFullCollection: true) - before;
var chat = MenuManager.Instance.ShowPanels.OfType<ChatUI>().Single();

Console.WriteLine($"{LinesPerSecond} lines a second: a frame takes {times[times.Count / 2]:F2} ms (limit {UsualLimit}), the longest {times[^1]:F1} ms "
    + $"(limit {FrameLimit:F1}); after {Seconds} s memory has grown by {growth / 1024} KB (limit {GrowthLimit / 1024})");
return Bench.End(chat.MessagePanel.Lines.Count == ChatUI.ShownLines
    && Bench.IsInTime(times[times.Count / 2], UsualLimit) && Bench.IsInTime(times[^1], FrameLimit) && growth <= GrowthLimit);

List<double> Talk(int seconds)
{
    var times = new List<double>();
    for (var frame = 1; frame <= seconds * FramesPerSecond; frame++)
    {
        var start = Processor.Milliseconds;
        for (var due = LinesPerSecond * frame / FramesPerSecond - LinesPerSecond * (frame - 1) / FramesPerSecond; due > 0; due--)
            Say();
        Frame.Step(1.0 / FramesPerSecond);
        times.Add(Processor.Milliseconds - start);
    }

    return times;
}

// Sends short and long lines in all colors, and sometimes a system message.
void Say()
{
    said++;
    PlayerModel.Instance.AddNewMessage(new ChatMessage
    {
        Channel = said % 5 == 0 ? ChatType.ForceChat : ChatType.WorldChat,
        Message = string.Concat(Enumerable.Repeat($"[FF9C7B]{said}[-] riders to Luoyang. ", 1 + said % 7)),
        Info = said % 20 == 0 ? new FriendInfo() : new FriendInfo { UserId = (uint)(1000 + said % 300), Name = $"Ruler {said % 300}", Icon = 1, Force = 5, Level = 42 },
    });
}
