using System.Numerics;
using Hufu.Engine;

namespace Hufu.Tests.Widgets;

public sealed class DebugWindowTests : Screenplay
{
    [Fact]
    public void Each_control_of_a_debug_window_reacts_to_a_click_at_its_place()
    {
        Box("page", 0, 0, 1920, 1080);
        var tools = new Node("tools").Add<Tools>();
        var window = tools.Node.Get<DebugWindow>()!;
        window.Title = "Tools";
        window.Corner = new Vector2(960, 540);
        window.Size = new Vector2(312, 400);
        Run();

        // Click the window's controls from top to bottom: the buttons "One" and "Two", which are side by side, the toggle, the slider and the input
        // field. The variable is the y coordinate of the upper edge of the two buttons. The window's upper edge is at 0, and positions below it are
        // negative. Above the buttons are the window's title, which is 36 high, a line of text, and a gap of 6.
        var top = -36 - tools.Node.GetInChildren<ScrollView>()!.Node.GetInChildren<Label>()!.PrintedHeight - 6;
        Click(80, top - 20);
        Click(230, top - 20);
        Click(80, top - 70);
        Click(6 + 75, top - 115);
        Click(80, top - 160);
        InputQueue.Post(new TextEvent("Liu"));
        Run();
        Assert.Equal("one two", string.Join(' ', tools.Clicked));
        Assert.Equal((true, 25, "Liu"), (tools.Loops, MathF.Round(tools.Height), tools.Account));
        Assert.Empty(Calls);

        Drag(100, -10, 50, -20);
        Assert.Equal(new Vector2(1010, 560), window.Corner);
        Click(-500, 0);
        Assert.Equal("page", Called());
        window.IsModal = true;
        Run();
        Click(-500, 0);
        Assert.Empty(Calls);
        tools.Node.DestroyNow();
    }

    /// <summary>Creates a debug window with sample controls, and records what is clicked and entered there.</summary>
    private sealed class Tools : Component
    {
        public List<string> Clicked { get; } = [];

        public bool Loops { get; private set; }

        public float Height { get; private set; }

        public string Account { get; private set; } = "";

        protected override void OnWake() => Node.Add(new DebugWindow { Write = Write });

        private void Write(DebugWindow window)
        {
            window.Text("Ready");
            window.Row(2);
            if (window.Button("One"))
                Clicked.Add("one");
            if (window.Button("Two"))
                Clicked.Add("two");
            Loops = window.Toggle("loop", Loops);
            Height = window.Slider(Height, 0, 100);
            Account = window.Field(Account);
        }
    }
}
